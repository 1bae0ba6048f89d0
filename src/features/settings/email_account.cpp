#include "email_account.h"

#include "data/main_tutorial_manager.h"
#include "data/user_data.h"
#include "engine/device.h"
#include "link/credentials.h"
#include "link/service.h"

static const QString incomplete = QStringLiteral("incomplete"); // a yes without what it promises

EmailAccount::EmailAccount(Game& game)
    : Component(game)
{
    auto& service = the<Service>();
    service.on("SendCode", [this](const ServerObjectMap& reply) { emit codeSent(Service::errorOf(reply)); });
    service.on("VerifyEmail", [this](const ServerObjectMap& reply) { emit emailVerified(Service::errorOf(reply)); });
    service.on("CheckLoginEmail", [this](const ServerObjectMap& reply) { emit loginEmailChecked(Service::errorOf(reply)); });
    service.on("CheckLoginCode", [this](const ServerObjectMap& reply) {
        QString error = Service::errorOf(reply);
        if (error.isEmpty() && !the<Credentials>().replace(reply)) error = incomplete;
        emit loginCodeChecked(error);
        if (!error.isEmpty()) return;
        the<MainTutorialManager>().endTutorial(); // whoever has an account has played before
        the<Service>().reload();
    });
}

static void send(Game& game, const QString& command, ServerObjectMap request)
{
    game.the<Service>().send("PlayerData", command, request.put("user_id", game.the<UserData>().userID()));
}

void EmailAccount::sendEmailVerificationCode(const QString& email)
{
    send(game(), "SendCode", ServerObjectMap().put("email", email));
}

void EmailAccount::verifyEmail(int code)
{
    send(game(), "VerifyEmail", ServerObjectMap().put("code", code));
}

void EmailAccount::checkLoginEmail(const QString& email)
{
    send(game(), "CheckLoginEmail", ServerObjectMap().put("email", email));
}

void EmailAccount::checkLoginCode(const QString& email, int code)
{
    const QString device = the<Device>().id();
    send(game(), "CheckLoginCode", ServerObjectMap().put("email", email).put("code", code).put("uniqueID", device));
}
