/*
 * Stores two switches of a player, chat and challenge, through answers built by keep.
 */
#include "handlers.h"

#include "server/local_server.h"

/** Keeps a yes or no of the player: 1 or 0. */
static Handler::Answer keep(const QString& column, const QString& key)
{
    // Copies both names, as the answer outlives this call.
    return [=](Player& player, const ServerObjectMap& request) {
        const bool on = request.get<qint32>(key) == 1;
        // A placeholder can't stand for a column, so its name is joined in; it must come from the
        // code, never from a request.
        player.server().store().run("UPDATE accounts SET " + column + " = ? WHERE id = ?", { int(on), player.id().value() });
        return accept();
    };
}

Handler socialData()
{
    return Handler("SocialData")
        .on("SetUserChatStatus", keep("chat", "status"))
        .on("SetUserChallengeStatus", keep("challenge", "value"));
}
