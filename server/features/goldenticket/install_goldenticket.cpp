#include "install_goldenticket.h"

#include "server/core/server.h"

void installGoldenticket(Server& server)
{
    server.options.addHelp(
        "The veteran begins with a golden ticket, on the right rail. It pays all tournaments for two hours, and hides what "
        "they cost: --hours-later 2.");
    server.forVeteran("goldenticket", [](PlayerRecord& player) { player.grant({ "goldenTicket", 2 * 3600 }); });
}
