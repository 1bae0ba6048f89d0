#include "push_token.h"

#include "analytics.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "service.h"

const QString PushToken::preference = QStringLiteral("NTK");
static const QString storedKey = QStringLiteral("NotifToken"); // the server knows the token

PushToken::PushToken(Game& game)
    : Component(game)
{
    connect(&the<UserData>(), &UserData::initialized, this, &PushToken::tellServer);
    the<Service>().on("StoreNotifID", [this](const ServerObjectMap& reply) {
        const QString error = Service::errorOf(reply);
        if (error.isEmpty())
            the<Preferences>().set(storedKey, "Stored");
        else // the next login tries again; nobody has to stop playing for it
            the<Analytics>().errorEvent(Severity::error, "store_notif_id_error:" + error);
    });
}

QString PushToken::token() const
{
    return the<Preferences>().get<QString>(preference);
}

void PushToken::setToken(const QString& token)
{
    the<Preferences>().remove(storedKey);
    the<Preferences>().set(preference, token);
    tellServer();
}

void PushToken::tellServer()
{
    const int user = the<UserData>().userID();
    if (user < 0 || token().isEmpty() || the<Preferences>().has(storedKey)) return;
    the<Service>().send("PlayerData", "StoreNotifID", ServerObjectMap().put("user_id", user).put("notif_id", token()));
}
