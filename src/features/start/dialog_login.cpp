/*
 * Connects the steps of the inherited e-mail dialog to `EmailLogin`: an address asks for a code,
 * and the code logs in. `m_enteringCode` holds which step is shown; `enterCode` sets it and the
 * back button clears it. A new start goes another way, through a question and then the suspension
 * of the device.
 */
#include "dialog_login.h"

#include "email_login.h"
#include "kit/dialog_message.h"
#include "start_message.h"

DialogLogin::DialogLogin()
    : EmailLoginDialog("Start/LoginDialog",
          { .codeRequested = "Account:SignIn:Request",
              .loggedIn = "Account:Login:Successful:Email",
              .wrongCode = "Account:SignIn:WrongCode",
              .expiredCode = "Account:SignIn:ExpiredCode" })
{
    keyBinded = false;
}

Outcome<Answer<>> DialogLogin::requestCode(const QString& email)
{
    return the<EmailLogin>().checkEmail(email);
}

Outcome<Answer<>> DialogLogin::logIn(const QString& email, int code)
{
    return the<EmailLogin>().checkCode(email, code);
}

void DialogLogin::onClickBack()
{
    m_enteringCode = false;
    tell({});
}

void DialogLogin::onClickCreateNewUser()
{
    createNewUser();
}

Routine DialogLogin::createNewUser()
{
    // Any answer but 1 leaves everything as it is.
    if (co_await askToStartAnew(game())->answer() == 1) m_pending = suspendDevice();
}

Routine DialogLogin::suspendDevice()
{
    waitForAnswer();
    const Answer<> answer = co_await the<EmailLogin>().suspendDevice();
    // A yes needs no step here, because the suspension command itself makes the credentials start
    // anew.
    if (!answer) tell("unexpected_error_occured");
}
