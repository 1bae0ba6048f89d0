#pragma once

#include "clan_requests.h"
#include "leaderboard/ranking_list.h"

/** What a member may do to another, by the names of the buttons' texts. Where there is nothing, a tap opens the profile. */
QStringList clanActionsOn(const ClanProfileData& member, const std::optional<ClanProfileData>& viewer);

/** What UserRows show, with the prizes that the members would win if their clan ended at that rank. */
RankingList::Rows clanMemberRows(
    Game& game, const std::vector<ClanProfileData>& members, const std::optional<ClanProfileData>& viewer, int clanRank);

RankingList* addRankingTo(Component& owner);
