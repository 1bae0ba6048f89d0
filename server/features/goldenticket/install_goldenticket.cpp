#include "install_goldenticket.h"

#include "server/core/server.h"

void installGoldenticket(Server& server)
{
    server.options.addHelp("The veteran begins with a golden ticket, on the right rail. It is valid for two hours.");
    server.forVeteran("goldenticket", [](PlayerRecord& player) { player.grant({ "goldenTicket", 2 * 3600 }); });
}
