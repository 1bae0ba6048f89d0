#include "install_newuser.h"

#include "server/core/events.h"
#include "server/core/server.h"
#include "server/hubs/tournaments/fake_tournament.h"

static ServerObjectMap claimPrize(Player& player, const ServerObjectMap&)
{
    return FakeTournament(PlayerRecord(player)).claim() ? ServerObjectMap() : refuse("no_reward");
}

void installNewuser(Server& server)
{
    server.on<AccountCreated>([&server](AccountCreated& account) {
        FakeTournament(server.record(account.player)).offer(server.options.isSet("new-onboarding"));
    });
    server.forVeteran("newuser", [](PlayerRecord& veteran) { FakeTournament(veteran).offer(false); });
    server.handler("PhysicalTournamentHandler").on("PHT_ClaimFakeTournamentRewards", claimPrize);
}
