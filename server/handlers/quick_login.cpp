/*
 * Tells whether a user name and password belong together. An empty reply means yes; otherwise it
 * carries only the error code 101.
 */
#include "handlers.h"

#include "server/local_server.h"

Handler quickLogin()
{
    return Handler("QuickLogin").forAnybody().always([](Player& player, const ServerObjectMap& request) {
        constexpr int wrongPassword = 101;
        const bool known
            = player.server().store().login(request.get<QString>("username"), request.get<QString>("pass")).has_value();
        return known ? ServerObjectMap() : ServerObjectMap().put("error_code", wrongPassword);
    });
}
