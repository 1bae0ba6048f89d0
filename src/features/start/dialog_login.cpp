#include "dialog_login.h"

#include "data/email.h"
#include "email_login.h"
#include "link/analytics.h"
#include "link/credentials.h"

static constexpr int maxWrongCodes = 5;

DialogLogin::DialogLogin()
    : BaseDialog("Start/LoginDialog")
{
    keyBinded = false;
}

// ---- the address

void DialogLogin::onClickCheckEmail(const QString& email)
{
    m_email = email.trimmed();
    if (m_email.isEmpty()) return tell("empty_email");
    if (!isEmail(m_email)) return tell("WrongEmail");
    m_asking = checkEmail();
}

Routine DialogLogin::checkEmail()
{
    waitForAnswer();
    const Answer<> answer = co_await the<EmailLogin>().checkEmail(m_email);
    if (answer.error == "not valid") co_return tell("invalid_mail");
    if (answer.error == "user is block") co_return tell("blocked");
    if (!answer) co_return tell("unexpected_error_occured");
    m_enteringCode = true;
    tell("code_sent");
    the<Analytics>().desingEvent("Account:SignIn:Request");
}

// ---- the code

void DialogLogin::onClickCheckCode(const QString& code)
{
    if (code.isEmpty()) return tell("empty_code");
    const std::optional<int> number = readCode(code);
    if (!number) return tell("code6");
    m_locked = m_codeMismatchCounter >= maxWrongCodes;
    if (m_locked) return tell("code_mismatch");
    m_asking = checkCode(*number);
}

Routine DialogLogin::checkCode(int code)
{
    waitForAnswer();
    const Answer<> answer = co_await the<EmailLogin>().checkCode(m_email, code);
    if (answer && Credentials::areIn(*answer)) {
        the<Analytics>().desingEvent("Account:Login:Successful:Email");
        tell("logged_in");
    } else if (answer.error == "code not match") {
        ++m_codeMismatchCounter;
        the<Analytics>().desingEvent("Account:SignIn:WrongCode");
        tell("invalid_code");
    } else if (answer.error == "code expired") {
        the<Analytics>().desingEvent("Account:SignIn:ExpiredCode");
        tell("expired_code");
    } else {
        tell("unexpected_error_occured");
    }
}

void DialogLogin::onClickBack()
{
    m_enteringCode = false;
    tell({});
}

// ---- a new account

void DialogLogin::onClickCreateNewUser()
{
    m_asking = suspendDevice();
}

Routine DialogLogin::suspendDevice()
{
    waitForAnswer();
    const Answer<> answer = co_await the<EmailLogin>().suspendDevice();
    if (!answer) tell("unexpected_error_occured");
}

/** How things stand now; the player may act again. */
void DialogLogin::tell(const QString& status)
{
    m_asking.stop();
    m_waiting = false;
    m_status = status;
    emit changed();
}

void DialogLogin::waitForAnswer()
{
    tell("connecting");
    m_waiting = true;
    emit changed();
}
