#include "dialog_login.h"

#include "data/email.h"
#include "data/main_tutorial_manager.h"
#include "email_login.h"
#include "engine/after.h"
#include "engine/preferences.h"
#include "link/analytics.h"

static constexpr int maxWrongCodes = 5;
static constexpr double patience = 20; // seconds that an answer may take

DialogLogin::DialogLogin()
    : BaseDialog("Start/LoginDialog")
{
    keyBinded = false;
}

void DialogLogin::start()
{
    const auto& login = the<EmailLogin>();
    connect(&login, &EmailLogin::emailChecked, this, &DialogLogin::emailChecked);
    connect(&login, &EmailLogin::codeChecked, this, &DialogLogin::codeChecked);
    connect(&login, &EmailLogin::deviceSuspended, this, [this](const QString& error) {
        if (!error.isEmpty()) tell("unexpected_error_occured");
    });
}

// ---- the address

void DialogLogin::onClickCheckEmail(const QString& email)
{
    m_email = email.trimmed();
    if (m_email.isEmpty()) return tell("empty_email");
    if (!isEmail(m_email)) return tell("WrongEmail");
    waitForAnswer();
    the<EmailLogin>().checkEmail(m_email);
}

void DialogLogin::emailChecked(const QString& error)
{
    static const QHash<QString, QString> reasons { { "not valid", "invalid_mail" }, { "user is block", "blocked" } };
    if (!error.isEmpty()) return tell(reasons.value(error, "unexpected_error_occured"));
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
    waitForAnswer();
    the<EmailLogin>().checkCode(m_email, *number);
}

void DialogLogin::codeChecked(const QString& error)
{
    if (error.isEmpty()) {
        the<MainTutorialManager>().endTutorial(); // whoever has an account has played before
        the<Preferences>().set("mail", m_email);
        the<Analytics>().desingEvent("Account:Login:Successful:Email");
        tell("logged_in");
    } else if (error == QLatin1String("code not match")) {
        ++m_codeMismatchCounter;
        the<Analytics>().desingEvent("Account:SignIn:WrongCode");
        tell("invalid_code");
    } else if (error == QLatin1String("code expired")) {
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
    waitForAnswer();
    the<EmailLogin>().suspendDevice();
}

/** How things stand now; the player may act again. */
void DialogLogin::tell(const QString& status)
{
    m_patience.stop();
    m_waiting = false;
    m_status = status;
    emit changed();
}

void DialogLogin::waitForAnswer()
{
    tell("connecting");
    m_waiting = true;
    emit changed();
    m_patience = after(*this, patience, [this] { tell("unexpected_error_occured"); });
}
