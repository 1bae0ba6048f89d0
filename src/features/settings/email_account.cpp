#include "email_account.h"

#include "data/user_data.h"
#include "engine/device.h"
#include "link/credentials.h"

namespace {

/** Where the last code went. Neither the request that proves it nor its reply names the address again. */
struct UnverifiedEmail {
    QString address;
};

}

static void bookCodeSent(Game& game, const ServerObjectMap&, const ServerObjectMap& request)
{
    game.the<UnverifiedEmail>().address = request.get<QString>("email");
}

static void bookVerified(Game& game, const ServerObjectMap&, const ServerObjectMap&)
{
    game.the<UserData>().setEmail(game.the<UnverifiedEmail>().address);
}

static void bookLogin(Game& game, const ServerObjectMap& reply, const ServerObjectMap&)
{
    game.the<Credentials>().switchTo(reply);
}

static CommandTerms emailTerms(const QString& name, bool onlyLoginTells = false)
{
    return {
        .handler = "PlayerData",
        .name = name,
        .otherwise = Unexpected::Tell,
        .sendsUserId = true,
        .wait = onlyLoginTells ? Wait::Indicator : Wait::None, // nothing may begin that a new start would end
        .onlyLoginTells = onlyLoginTells,
    };
}

static const Command<> sendCode { emailTerms("SendCode"), bookCodeSent };
static const Command<> verification { emailTerms("VerifyEmail", true), bookVerified };
static const Command<> loginEmailCheck { emailTerms("CheckLoginEmail") };
static const Command<> loginCodeCheck { emailTerms("CheckLoginCode"), bookLogin };

Outcome<Answer<>> EmailAccount::sendEmailVerificationCode(const QString& email)
{
    return ask(m_game, sendCode, ServerObjectMap().put("email", email));
}

Outcome<Answer<>> EmailAccount::verifyEmail(int code)
{
    return ask(m_game, verification, ServerObjectMap().put("code", code));
}

Outcome<Answer<>> EmailAccount::checkLoginEmail(const QString& email)
{
    return ask(m_game, loginEmailCheck, ServerObjectMap().put("email", email));
}

Outcome<Answer<>> EmailAccount::checkLoginCode(const QString& email, int code)
{
    const QString device = m_game.the<Device>().id();
    return ask(m_game, loginCodeCheck, ServerObjectMap().put("email", email).put("code", code).put("uniqueID", device));
}
