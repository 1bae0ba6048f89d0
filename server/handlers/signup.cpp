/*
 * Creates an account for a device, with a welcome gift, and lets a device go again. Both commands
 * are open to anybody, since whoever signs up has no account yet.
 */
#include "handlers.h"

#include "server/local_server.h"
#include "server/player_record.h"

static constexpr int welcomeGems = 50;
static constexpr int welcomeTickets = 10;

Handler signup()
{
    return Handler("Signup")
        .forAnybody()
        .on("CheckDevice",
            [](Player& player, const ServerObjectMap& request) {
                LocalServer& server = player.server();
                // With knowsDevices set, creating an account isn't even tried; that and a creation
                // that yields none both end in userExists.
                const auto account = server.situations.knowsDevices
                    ? std::nullopt
                    : server.store().createAccount(request.get<QString>("uniqueID"));
                if (!account) return ServerObjectMap().put("userExists", true);

                // Opened by the new account's id, because the asking player may have no account.
                PlayerRecord record(server.store(), account->id);
                record.change("gem", welcomeGems);
                record.change("ticket", welcomeTickets);
                record.set("PhysicalGame", "FakeTournamentState", "3"); // its introduction is over
                return ServerObjectMap()
                    .put("username", account->userName)
                    .put("password", account->password)
                    .put("default_gem", welcomeGems);
            })
        .on("SuspendDevice", [](Player& player, const ServerObjectMap& request) {
            player.server().store().releaseDevice(request.get<QString>("uniqueID"));
            return accept();
        });
}
