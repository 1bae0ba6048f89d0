#include "clan_members.h"

#include "clan_tournament_manager.h"
#include "data/localization.h"
#include "kit/player_card.h"
#include "rewards/reward_card.h"

QStringList clanActionsOn(const ClanProfileData& member, const std::optional<ClanProfileData>& viewer)
{
    if (!viewer || member.id <= 0 || viewer->clanUserType >= member.clanUserType) return {}; // only over lower ranks
    QStringList actions { member.isMuted ? "unmute" : "mute", "kick" };
    if (viewer->clanUserType == ClanUserType::leader)
        actions.prepend(member.clanUserType == ClanUserType::member ? "promote" : "demote");
    return actions;
}

RankingList::Rows clanMemberRows(
    Game& game, const std::vector<ClanProfileData>& members, const std::optional<ClanProfileData>& viewer, int clanRank)
{
    const auto& tournament = game.the<ClanTournamentManager>();
    const LeaderboardRewardManager table = tournament.prizes();
    RankingList::Rows rows;
    QVariantList records;
    for (const ClanProfileData& member : members) {
        const int position = int(records.size()) + 1;
        QVariantList prizes;
        for (const RewardData& prize : table.item(clanRank, position))
            if (member.score > 0) prizes << QVariant::fromValue(RewardCard::of(game, prize));
        const PlayerCard card = PlayerCard::of(game, member);
        rows.ranks.push_back(position);
        records << QVariantMap {
            { "userId", member.id },
            { "card", QVariant::fromValue(card) },
            { "mine", card.me },
            { "role", nameOf(member.clanUserType) },
            { "muted", member.isMuted },
            { "actions", clanActionsOn(member, viewer) },
            { "score", game.the<LocalizationManager>().number(std::max(0, member.score)) },
            { "prizes", prizes },
            { "topUserCount", tournament.isActive() ? tournament.topUserCount() : 0 },
        };
    }
    rows.record = [records](int row) { return records[row]; };
    return rows;
}

RankingList* addRankingTo(Component& owner)
{
    auto list = std::make_unique<RankingList>();
    list->setParent(&owner);
    return &owner.game().add(std::move(list));
}
