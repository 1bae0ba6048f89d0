#include "dialog_email.h"

#include "data/email.h"
#include "data/user_data.h"
#include "email_account.h"
#include "engine/after.h"
#include "kit/loading.h"
#include "link/analytics.h"
#include "link/credentials.h"

static constexpr int maxWrongCodes = 5;
static constexpr double readingTime = 5;

DialogEmail::DialogEmail()
    : BaseDialog("Settings/EmailView")
{
}

void DialogEmail::start()
{
    if (!the<UserData>().email().isEmpty()) goTo(Connected);
}

// ---- connecting an address

void DialogEmail::onClickCheckEmail(const QString& email, const QString& repeated)
{
    m_email = email.trimmed();
    if (!isEmail(m_email)) return tellShortly("WrongEmail");
    if (m_email != repeated.trimmed()) return tellShortly("EmailFiled");
    m_pending = sendCode();
}

Routine DialogEmail::sendCode()
{
    waitForAnswer();
    const Answer<> answer = co_await the<EmailAccount>().sendEmailVerificationCode(m_email);
    if (!answer) co_return tellShortly(answer.error == "already used" ? "RegisteredEmail" : "unexpected_error_occured");
    goTo(Code, "code_sent");
    the<Analytics>().desingEvent("Account:Register:RequestCode");
}

void DialogEmail::onClickedVerificationCode(const QString& code)
{
    const std::optional<int> number = readCode(code);
    if (!number) return tellShortly(code.isEmpty() ? "empty_code" : "code6");
    m_pending = verifyEmail(*number);
}

Routine DialogEmail::verifyEmail(int code)
{
    waitForAnswer();
    const Answer<> answer = co_await the<EmailAccount>().verifyEmail(code);
    auto& analytics = the<Analytics>();
    if (answer) {
        goTo(Connected);
        analytics.desingEvent("Account:Register:Successful");
    } else if (answer.error == "code not match") {
        tellShortly("WrongCode");
        analytics.desingEvent("Account:Register:WrongCode");
    } else if (answer.error == "code expired") {
        tellShortly("ExpiredCode");
        analytics.desingEvent("Account:Register:ExpiredCode");
    } else if (answer.lost()) {
        tellShortly("unexpected_error_occured");
    } else {
        qWarning().noquote() << "Error in verifying email:" << answer.error;
        the<Loading>().loadScene("Menu");
    }
}

// ---- logging in

void DialogEmail::onClickCheckLoginEmail(const QString& email)
{
    m_email = email.trimmed();
    if (m_email.isEmpty()) return tell("empty_email");
    if (!isEmail(m_email)) return tell("WrongEmail");
    m_pending = checkLoginEmail();
}

Routine DialogEmail::checkLoginEmail()
{
    waitForAnswer("connecting");
    const Answer<> answer = co_await the<EmailAccount>().checkLoginEmail(m_email);
    if (answer.error == "not valid") co_return tell("invalid_mail");
    if (answer.error == "user is block") co_return tell("blocked");
    if (!answer) co_return tell("unexpected_error_occured");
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
    m_pending = checkLoginCode(*number);
}

Routine DialogEmail::checkLoginCode(int code)
{
    waitForAnswer("connecting");
    const Answer<> answer = co_await the<EmailAccount>().checkLoginCode(m_email, code);
    auto& analytics = the<Analytics>();
    if (answer && Credentials::areIn(*answer)) {
        tell("logged_in");
        analytics.desingEvent("Account:Login:Successful");
    } else if (answer.error == "code not match") {
        ++m_codeMismatchCounter;
        tell("invalid_code");
        analytics.desingEvent("Account:Login:WrongCode");
    } else if (answer.error == "code expired") {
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
    m_pending.stop();
    m_waiting = false;
    m_status = status;
    emit changed();
}

void DialogEmail::tellShortly(const QString& status)
{
    tell(status);
    m_pending = after(*this, readingTime, [this] { tell({}); });
}

void DialogEmail::waitForAnswer(const QString& status)
{
    tell(status);
    m_waiting = true;
    emit changed();
}
