/*
 * Leads through the pages of the phone account: the number, its code, the choice when the number
 * has an account already, and the name with the national id. Requests go through the
 * `VelmoraIdHandler`; for the number and the code, the reply is read as a `PhoneVerdict` that
 * picks the next page or message. `addPhone` sets `m_phone` once a code is on its way, and
 * `verify`, `switchAccount` and `onGoBack` rely on it.
 */
#include "velmora_phone_dialog.h"

#include "data/network_time.h"
#include "data/server_variables.h"
#include "data/unix_time.h"
#include "kit/dialog_message.h"
#include "link/credentials.h"
#include "studio/typed_numbers.h"
#include "studio/velmora_id_handler.h"

VelmoraPhoneDialog::VelmoraPhoneDialog()
    : BaseDialog("Phone/PhoneAccountView")
{
}

QVariantMap VelmoraPhoneDialog::identity() const
{
    const auto& store = the<UserVelmoraIdManager>();
    // A missing account is replaced by an empty one, so the view gets all three keys either way.
    const VelmoraUserAccount account = store.account().value_or(VelmoraUserAccount());
    return { { "phone", store.phone() }, { "fullName", account.fullName }, { "nationalId", account.identificationNumber } };
}

void VelmoraPhoneDialog::goTo(Page page, bool loginSuccess)
{
    m_page = page;
    m_loginSuccess = loginSuccess;
    emit changed();
}

void VelmoraPhoneDialog::tell(const QString& error)
{
    DialogMessage::show(game(), { .message = error, .title = "error" });
}

void VelmoraPhoneDialog::onGoBack()
{
    // The same request as in `switchAccount`, but with `false`, as the player turns back. It isn't
    // awaited, so the page changes at once.
    if (m_page == EnterCode || m_page == AccountExists) the<VelmoraIdHandler>().changeAccount(false, m_phone);
    goTo(PhonePage);
}

// ---- the number

void VelmoraPhoneDialog::onLogin(const QString& typed)
{
    // Text of another length is passed over without a message.
    if (typed.size() == phoneNumberLength) addPhone(plainDigits(typed));
}

Routine VelmoraPhoneDialog::addPhone(QString phone)
{
    const Answer<> answer = co_await the<VelmoraIdHandler>().addPhone(phone);
    if (!answer) co_return;
    if (const auto kind = PhoneVerdict::of(*answer).kind; kind != PhoneVerdict::Ok)
        co_return tell(kind == PhoneVerdict::Exist ? "phone_number_already_exist" : "sms_not_sent");

    // Whole seconds from milliseconds: the default of 300000 gives 300, and 1500 would give 1.
    const int sendInterval = the<ServerVariables>().getValue("sms_expire_milliseconds", 300'000) / 1000;
    m_phone = phone;
    // The old countdown has to stop first, or two of them would write `m_resendIn`.
    m_waiting.stop();
    // The end counts from the server's `time`, not from the arrival of the reply. Without that
    // field it counts from zero Unix time and has long passed, so there is nothing to wait for.
    m_waiting = waitToResend(fromUnixTime(read<qint64>(*answer, "time").value_or(0)).addSecs(sendInterval));
    goTo(EnterCode);
}

Routine VelmoraPhoneDialog::waitToResend(QDateTime end)
{
    // Rounds up, so that a second that has begun counts in full: 1 ms left gives 1, 1001 ms give
    // 2, and a past end gives 0.
    const auto left = [this, end] { return std::max<qint64>(0, (the<NetworkTime>().now().msecsTo(end) + 999) / 1000); };
    while ((m_resendIn = left()) > 0) {
        emit changed();
        // Wakes when the number of seconds changes, so the view isn't told more often than it has
        // something new to show.
        co_await until([&] { return left() != m_resendIn; });
    }
    emit changed();
}

void VelmoraPhoneDialog::stopWaiting()
{
    m_waiting.stop();
    // A stopped countdown leaves its last number behind, so it is set to zero by hand.
    m_resendIn = 0;
    emit changed();
}

// ---- the code

void VelmoraPhoneDialog::onConfirmCode(const QString& typed)
{
    bool isNumber = false;
    const int code = plainDigits(typed).toInt(&isNumber);
    if (!isNumber) return tell("invalid_code");
    verify(code);
}

Routine VelmoraPhoneDialog::verify(int code)
{
    const Answer<> answer = co_await the<VelmoraIdHandler>().verifyPhoneCode(code, m_phone);
    if (!answer) co_return;
    const auto [kind, reason] = PhoneVerdict::of(*answer);
    if (kind == PhoneVerdict::Ok) {
        goTo(PhonePage, true);
    } else if (kind == PhoneVerdict::ChangeVerify) {
        // The number has an account already: the player now either switches to it or goes back.
        goTo(AccountExists);
    } else if (reason == "invalid_code") {
        tell("invalid_code");
    } else if (reason == "expired") {
        tell("expired_code");
        // An expired code is of no more use, so the player needn't wait for the countdown to ask
        // for another.
        stopWaiting();
    } else if (reason == "blocked") {
        tell("account_is_blocked");
        goTo(PhonePage);
    } else {
        tell("unexpected_error_occured");
    }
}

Routine VelmoraPhoneDialog::switchAccount()
{
    const Answer<> answer = co_await the<VelmoraIdHandler>().changeAccount(true, m_phone);
    if (!answer) co_return;
    const auto kind = PhoneVerdict::of(*answer).kind;
    if (kind == PhoneVerdict::Ok && Credentials::areIn(*answer)) co_return; // the game starts again
    // A cancel, a failure and an Ok without credentials come this far; only the cancel goes back
    // without a message.
    if (kind != PhoneVerdict::Cancel) tell("unexpected_error_occured");
    goTo(PhonePage);
}

// ---- name and national id

void VelmoraPhoneDialog::onConfirmInfo(const QString& fullName, const QString& typedId)
{
    const QString nationalId = plainDigits(typedId);
    // While validation is off, the id is sent on unchecked, even an empty one.
    if (the<UserVelmoraIdManager>().nationalIdValidationActive() && !isValidNationalId(nationalId))
        return tell("national_id_is_invalid");
    keepInfo(fullName.simplified(), nationalId); // a pasted name may have breaks
}

Routine VelmoraPhoneDialog::keepInfo(QString fullName, QString nationalId)
{
    auto& handler = the<VelmoraIdHandler>();
    // Details that exist are edited, others added. Both answers are handled alike, and a refusal
    // of either is told as an invalid id.
    const auto asked = the<UserVelmoraIdManager>().hasExtraInfo() ? handler.editUserAccount(fullName, nationalId)
                                                                  : handler.addUserAccount(fullName, nationalId);
    const Answer<> answer = co_await asked;
    if (answer) goTo(PhonePage);
    if (answer.refused()) tell("national_id_is_invalid");
}
