#include "push_token.h"

#include "command.h"
#include "data/user_data.h"
#include "engine/preferences.h"

static const QString tokenKey = Preferences::keep("NTK"); // the push service tells it just once
static const QString storedKey = QStringLiteral("NotifToken"); // the player for whom the server knows the token

static void bookToken(Game& game, const ServerObjectMap&, const ServerObjectMap& request)
{
    if (request.get<QString>("notif_id") == game.the<PushToken>().token())
        game.the<Preferences>().set(storedKey, game.the<UserData>().userID());
}

// After a refusal the next login tries again; nobody has to stop playing for it.
static const Command<> storeNotifId { { .handler = "PlayerData",
                                          .name = "StoreNotifID",
                                          .errorPrefix = "store_notif_id_error:",
                                          .otherwise = Unexpected::Tell,
                                          .sendsUserId = true },
    bookToken };

PushToken::PushToken(Game& game)
    : Component(game)
{
    connect(&the<UserData>(), &UserData::initialized, this, &PushToken::tellServer);
}

QString PushToken::token() const
{
    return the<Preferences>().get<QString>(tokenKey);
}

void PushToken::setToken(const QString& token)
{
    the<Preferences>().remove(storedKey);
    the<Preferences>().set(tokenKey, token);
    tellServer();
}

void PushToken::tellServer()
{
    const int player = the<UserData>().userID();
    if (player < 0 || token().isEmpty() || the<Preferences>().get<int>(storedKey, -1) == player) return;
    ask(game(), storeNotifId, ServerObjectMap().put("notif_id", token()));
}
