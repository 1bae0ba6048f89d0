#include "dialog_email.h"

#include "data/email.h"
#include "data/user_data.h"
#include "email_account.h"
#include "engine/after.h"
#include "kit/loading.h"
#include "link/analytics.h"

static constexpr double readingTime = 5;

DialogEmail::DialogEmail()
    : EmailLoginDialog("Settings/EmailView",
          { .codeRequested = "Account:Login:Request",
              .loggedIn = "Account:Login:Successful",
              .wrongCode = "Account:Login:WrongCode",
              .expiredCode = "Account:Login:Expired" })
{
}

void DialogEmail::start()
{
    if (!the<UserData>().email().isEmpty()) goTo(Connected);
}

// ---- connecting an address

void DialogEmail::onClickCheckEmail(const QString& email, const QString& repeated)
{
    const QString address = email.trimmed();
    if (!isEmail(address)) return tellShortly("WrongEmail");
    if (address != repeated.trimmed()) return tellShortly("EmailFiled");
    m_pending = sendCode(address);
}

Routine DialogEmail::sendCode(QString email)
{
    waitForAnswer();
    const Answer<> answer = co_await the<EmailAccount>().sendEmailVerificationCode(email);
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
    } else if (!answer.restarts) {
        qWarning().noquote() << "Error in verifying email:" << answer.error;
        the<Loading>().loadScene("Menu");
    }
}

// ---- logging in

Outcome<Answer<>> DialogEmail::requestCode(const QString& email)
{
    return the<EmailAccount>().checkLoginEmail(email);
}

Outcome<Answer<>> DialogEmail::logIn(const QString& email, int code)
{
    return the<EmailAccount>().checkLoginCode(email, code);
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

void DialogEmail::tellShortly(const QString& status)
{
    tell(status);
    m_pending = after(*this, readingTime, [this] { tell({}); });
}
