#include "dialog_email.h"

#include "data/email.h"
#include "data/user_data.h"
#include "email_account.h"
#include "engine/after.h"
#include "kit/loading.h"
#include "link/analytics.h"

static constexpr int maxWrongCodes = 5;
static constexpr double patience = 20; // seconds that an answer may take
static constexpr double readingTime = 5;

DialogEmail::DialogEmail()
    : BaseDialog("Settings/EmailView")
{
}

void DialogEmail::start()
{
    const auto& account = the<EmailAccount>();
    connect(&account, &EmailAccount::codeSent, this, &DialogEmail::codeSent);
    connect(&account, &EmailAccount::emailVerified, this, &DialogEmail::emailVerified);
    connect(&account, &EmailAccount::loginEmailChecked, this, &DialogEmail::loginEmailChecked);
    connect(&account, &EmailAccount::loginCodeChecked, this, &DialogEmail::loginCodeChecked);
    if (!the<UserData>().email().isEmpty()) goTo(Connected);
}

// ---- connecting an address

void DialogEmail::onClickCheckEmail(const QString& email, const QString& repeated)
{
    m_email = email.trimmed();
    if (!isEmail(m_email)) return tellShortly("WrongEmail");
    if (m_email != repeated.trimmed()) return tellShortly("EmailFiled");
    waitForAnswer();
    the<EmailAccount>().sendEmailVerificationCode(m_email);
}

void DialogEmail::codeSent(const QString& error)
{
    if (!error.isEmpty()) return tellShortly(error == "already used" ? "RegisteredEmail" : "unexpected_error_occured");
    goTo(Code, "code_sent");
    the<Analytics>().desingEvent("Account:Register:RequestCode");
}

void DialogEmail::onClickedVerificationCode(const QString& code)
{
    const std::optional<int> number = readCode(code);
    if (!number) return tellShortly(code.isEmpty() ? "empty_code" : "code6");
    waitForAnswer();
    the<EmailAccount>().verifyEmail(*number);
}

void DialogEmail::emailVerified(const QString& error)
{
    auto& analytics = the<Analytics>();
    if (error.isEmpty()) {
        the<UserData>().setEmail(m_email);
        goTo(Connected);
        analytics.desingEvent("Account:Register:Successful");
    } else if (error == "code not match") {
        tellShortly("WrongCode");
        analytics.desingEvent("Account:Register:WrongCode");
    } else if (error == "code expired") {
        tellShortly("ExpiredCode");
        analytics.desingEvent("Account:Register:ExpiredCode");
    } else {
        qWarning().noquote() << "Error in verifying email:" << error;
        the<Loading>().loadScene("Menu");
    }
}

// ---- logging in

void DialogEmail::onClickCheckLoginEmail(const QString& email)
{
    m_email = email.trimmed();
    if (m_email.isEmpty()) return tell("empty_email");
    if (!isEmail(m_email)) return tell("WrongEmail");
    waitForAnswer("connecting");
    the<EmailAccount>().checkLoginEmail(m_email);
}

void DialogEmail::loginEmailChecked(const QString& error)
{
    static const QHash<QString, QString> reasons { { "not valid", "invalid_mail" }, { "user is block", "blocked" } };
    if (!error.isEmpty()) return tell(reasons.value(error, "unexpected_error_occured"));
    goTo(LoginCode, "code_sent");
    the<Analytics>().desingEvent("Account:Login:Request");
}

void DialogEmail::onClickCheckLoginCode(const QString& code)
{
    if (code.isEmpty()) return tell("empty_code");
    const std::optional<int> number = readCode(code);
    if (!number) return tell("code6");
    m_locked = m_codeMismatchCounter >= maxWrongCodes;
    if (m_locked) return tell("code_mismatch");
    waitForAnswer("connecting");
    the<EmailAccount>().checkLoginCode(m_email, *number);
}

void DialogEmail::loginCodeChecked(const QString& error)
{
    auto& analytics = the<Analytics>();
    if (error.isEmpty()) {
        tell("logged_in");
        analytics.desingEvent("Account:Login:Successful");
    } else if (error == "code not match") {
        ++m_codeMismatchCounter;
        tell("invalid_code");
        analytics.desingEvent("Account:Login:WrongCode");
    } else if (error == "code expired") {
        tell("expired_code");
        analytics.desingEvent("Account:Login:Expired");
    } else {
        tell("unexpected_error_occured");
    }
}

// ---- how things stand

void DialogEmail::onClickBack()
{
    goTo(m_step == Code ? Address : m_step == LoginCode ? LoginAddress : Choice);
}

void DialogEmail::goTo(Step step, const QString& status)
{
    m_step = step;
    tell(status);
}

/** The player may act again. */
void DialogEmail::tell(const QString& status)
{
    m_patience.stop();
    m_waiting = false;
    m_status = status;
    emit changed();
}

void DialogEmail::tellShortly(const QString& status)
{
    tell(status);
    m_patience = after(*this, readingTime, [this] { tell({}); });
}

void DialogEmail::waitForAnswer(const QString& status)
{
    tell(status);
    m_waiting = true;
    emit changed();
    m_patience = after(*this, patience, [this] { tell("unexpected_error_occured"); });
}
