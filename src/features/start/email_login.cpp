/*
 * Sends the three requests by which a player without a known password gets an account or drops
 * one. Two of the commands carry a booking function, which receives the reply together with the
 * request and changes the credentials. Callers therefore only have to handle the answer.
 */
#include "email_login.h"

#include "engine/device.h"
#include "engine/preferences.h"
#include "link/credentials.h"

static void bookAccount(Game& game, const ServerObjectMap& reply, const ServerObjectMap& request)
{
    // The address is remembered only if the credentials did switch. It is taken from the request,
    // as the one the player typed.
    if (game.the<Credentials>().switchTo(reply)) game.the<Preferences>().set("mail", request.get<QString>("email"));
}

static void bookSuspension(Game& game, const ServerObjectMap&, const ServerObjectMap&)
{
    game.the<Credentials>().startAnew();
}

static const Command<> emailCheck { { .handler = "CheckLogin", .name = "CheckEmail", .otherwise = Unexpected::Tell } };
static const Command<> codeCheck { { .handler = "CheckLogin", .name = "CheckCode", .otherwise = Unexpected::Tell },
    bookAccount };
static const Command<> suspension { { .handler = "Signup", .name = "SuspendDevice", .test = ErrorTest::NoTest },
    bookSuspension };

Outcome<Answer<>> EmailLogin::checkEmail(const QString& email)
{
    return ask(m_game, emailCheck, ServerObjectMap().put("email", email));
}

Outcome<Answer<>> EmailLogin::checkCode(const QString& email, int code)
{
    const QString device = m_game.the<Device>().id();
    // Sends the address again with the code, since nothing is kept here between the two steps.
    return ask(m_game, codeCheck, ServerObjectMap().put("email", email).put("code", code).put("uniqueID", device));
}

Outcome<Answer<>> EmailLogin::suspendDevice()
{
    return ask(m_game, suspension, ServerObjectMap().put("uniqueID", m_game.the<Device>().id()));
}
