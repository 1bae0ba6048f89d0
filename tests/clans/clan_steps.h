#pragma once

#include "server/features/clans/clan_affairs.h"
#include "server/hubs/studio/platform_accounts.h"
#include "server/local_server.h"

inline void linkToPlatform(PlayerRecord player)
{
    player.server().the<PlatformAccounts>().link(player.id(), "player" + QString::number(player.id()), "secret");
}

/** Puts somebody into a clan, without asking anybody. */
inline void admitToClan(PlayerRecord player, int clanId)
{
    ClanRegister clans(player.server());
    ServerClan clan = clans.find(clanId).value();
    clans.admit(clan, player.id());
}
