#include "install_goldenticket.h"

#include "server/core/server.h"

void installGoldenticket(Server& server)
{
    server.forVeteran("goldenticket", [](PlayerRecord& player) { player.grant({ "goldenTicket", 2 * 3600 }); });
}
