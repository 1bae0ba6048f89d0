/*
 * Answers a ping with an empty Pong, which it sends itself.
 */
#include "handlers.h"

#include "server/player.h"

Handler ping()
{
    return Handler("Ping").forAnybody().always([](Player& player, const ServerObjectMap&) {
        player.send("Pong", {});
        return std::nullopt;
    });
}
