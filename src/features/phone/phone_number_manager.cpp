/*
 * Links, proves and removes a phone number, or logs in with one, on the panels of one dialog.
 * `getPhoneClicked` checks the number and asks for a code; `enterCodeClicked` checks the code and
 * sends it along with that number. `m_isLogin` goes with both requests and decides whether a
 * proved number is linked to this account or leads to another. The booking functions change the
 * stored account data, while the routines change what the dialog shows.
 */
#include "phone_number_manager.h"

#include "data/email.h"
#include "engine/device.h"
#include "link/analytics.h"
#include "link/command.h"
#include "link/credentials.h"
#include "studio/studio_log.h"
#include "studio/typed_numbers.h"
#include "studio/user_velmora_id_manager.h"

// The request tells which case it is, so the booking doesn't depend on the dialog's state. A login
// without credentials in its reply books nothing.
static void bookProvedNumber(Game& game, const ServerObjectMap& reply, const ServerObjectMap& request)
{
    if (!request.get<bool>("is_login")) {
        game.the<UserVelmoraIdManager>().setPhone(request.get<QString>("phone_number"));
    } else if (Credentials::areIn(reply)) {
        game.the<Analytics>().desingEvent("Account:Login:Successful:Phone`");
        game.the<Credentials>().switchTo(reply);
    }
}

static void bookRemovedNumber(Game& game, const ServerObjectMap&, const ServerObjectMap&)
{
    game.the<UserVelmoraIdManager>().setPhone({});
}

static CommandTerms numberTerms(const QString& name, ErrorTest test = ErrorTest::EqualsNone)
{
    return {
        .handler = "PlayerData",
        .name = name,
        .test = test,
        .otherwise = Unexpected::Tell,
        .sendsUserId = true,
        .wait = Wait::Indicator,
    };
}

static const Command<> registerNumber { numberTerms("RegisterUserPhoneNumber") };
static const Command<> proveNumber { numberTerms("UserPhoneVerificationCode"), bookProvedNumber };
static const Command<> removeNumber { numberTerms("DeleteUserPhoneNumber", ErrorTest::NoneOrAbsent), bookRemovedNumber };

PhoneNumebrManager::PhoneNumebrManager()
    : BaseDialog("Phone/PhoneNumberView")
{
}

void PhoneNumebrManager::start()
{
    if (the<UserVelmoraIdManager>().hasPhone()) show(PhoneRegistered);
}

void PhoneNumebrManager::show(Panel panel, bool isLogin)
{
    m_panel = panel;
    m_isLogin = isLogin;
    // Clears an old error, and its `changed` also announces the new panel and login flag.
    tell({});
}

void PhoneNumebrManager::tell(const QString& error)
{
    m_error = error;
    emit changed();
}

void PhoneNumebrManager::getPhoneClicked(const QString& typed)
{
    // Kept in the member because the code has to be sent back with the same number.
    m_phoneNumber = plainDigits(typed);
    if (!isMobileNumber(m_phoneNumber)) return tell("wrong_phone_number");
    sendRegisterPhoneNumber();
}

Routine PhoneNumebrManager::sendRegisterPhoneNumber()
{
    // The server's error texts must match these exactly; one that isn't listed becomes the general
    // message.
    static const QHash<QString, QString> words { { "already used", "phone_number_already_exist" },
        { "user is block", "account_is_blocked" }, { "not valid", "phone_number_not_valid" } };
    const auto keys = ServerObjectMap().put("phone_number", m_phoneNumber).put("is_login", m_isLogin);
    const Answer<> answer = co_await ask(game(), registerNumber, keys);
    if (answer) show(EnterCode, m_isLogin);
    // An answer that is neither good nor refused ends here, with the panel unchanged and no error
    // set.
    if (!answer.refused()) co_return;
    qCInfo(studioLog) << "No code was sent:" << answer.error;
    tell(words.value(answer.error, "unexpected_error_occured"));
}

void PhoneNumebrManager::enterCodeClicked(const QString& typed)
{
    const int code = readCode(typed).value_or(0);
    // Unreadable input has become 0, so one test turns away both that and short codes: 99999
    // fails, 100000 passes.
    if (code < 100'000) return tell("invalid_code");
    sendPhoneVerificationCode(code);
}

Routine PhoneNumebrManager::sendPhoneVerificationCode(int code)
{
    const auto keys = ServerObjectMap()
                          .put("code", code)
                          .put("is_login", m_isLogin)
                          .put("phone_number", m_phoneNumber)
                          .put("uniqueID", the<Device>().id());
    // A copy, since the shared command is constant and one of its terms depends on this call.
    auto command = proveNumber;
    command.terms.onlyLoginTells = !m_isLogin; // whether the number is linked now
    const Answer<> answer = co_await ask(game(), command, keys);
    // A login that brings credentials matches none of these branches; `bookProvedNumber` deals
    // with it.
    if (answer.refused())
        tell(answer.error == "code expired" ? "expired_code" : "invalid_code");
    else if (answer && !m_isLogin)
        show(PhoneRegistered);
    else if (answer && !Credentials::areIn(*answer))
        tell("unexpected_error_occured");
}

Routine PhoneNumebrManager::removePhoneNumber()
{
    const Answer<> answer = co_await ask(game(), removeNumber, ServerObjectMap().put("uniqueID", the<Device>().id()));
    // The panel goes back to the start; the stored number is cleared by `bookRemovedNumber`.
    if (answer) show(GetPhone);
    if (answer.refused()) tell("unexpected_error_occured");
}
