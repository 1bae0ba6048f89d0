#include "email_login_dialog.h"

#include "analytics.h"
#include "credentials.h"
#include "data/email.h"

static constexpr int maxWrongCodes = 5;

EmailLoginDialog::EmailLoginDialog(const QString& view, const Events& events)
    : BaseDialog(view)
    , m_events(events)
{
}

void EmailLoginDialog::onClickCheckLoginEmail(const QString& email)
{
    m_email = email.trimmed();
    if (m_email.isEmpty()) return tell("empty_email");
    if (!isEmail(m_email)) return tell("WrongEmail");
    m_pending = checkEmail();
}

Routine EmailLoginDialog::checkEmail()
{
    waitForAnswer();
    const Answer<> answer = co_await requestCode(m_email);
    if (answer.error == "not valid") co_return tell("invalid_mail");
    if (answer.error == "user is block") co_return tell("blocked");
    if (!answer) co_return tell("unexpected_error_occured");
    enterCode();
    tell("code_sent");
    the<Analytics>().desingEvent(m_events.codeRequested);
}

void EmailLoginDialog::onClickCheckLoginCode(const QString& code)
{
    if (code.isEmpty()) return tell("empty_code");
    const std::optional<int> number = readCode(code);
    if (!number) return tell("code6");
    m_locked = m_codeMismatchCounter >= maxWrongCodes;
    if (m_locked) return tell("code_mismatch");
    m_pending = checkCode(*number);
}

Routine EmailLoginDialog::checkCode(int code)
{
    waitForAnswer();
    const Answer<> answer = co_await logIn(m_email, code);
    auto& analytics = the<Analytics>();
    if (answer && Credentials::areIn(*answer)) {
        tell("logged_in");
        analytics.desingEvent(m_events.loggedIn);
    } else if (answer.error == "code not match") {
        ++m_codeMismatchCounter;
        tell("invalid_code");
        analytics.desingEvent(m_events.wrongCode);
    } else if (answer.error == "code expired") {
        tell("expired_code");
        analytics.desingEvent(m_events.expiredCode);
    } else {
        tell("unexpected_error_occured");
    }
}

void EmailLoginDialog::tell(const QString& status)
{
    m_pending.stop();
    m_waiting = false;
    m_status = status;
    emit changed();
}

void EmailLoginDialog::waitForAnswer()
{
    tell("connecting");
    m_waiting = true;
    emit changed();
}
