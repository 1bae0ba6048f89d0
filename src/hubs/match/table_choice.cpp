#include "table_choice.h"

#include "data/resource_holdings.h"
#include "link/analytics.h"

QVariantMap TableChoice::card(Game&) const
{
    return {
        { "name", table.name },
        { "entrance", table.entrance },
        { "prize", table.prize },
        { "multiplier", table.scoreMultiplier },
        { "free", isFree },
    };
}

std::optional<int> TableChoice::tournamentId() const
{
    return isFree || table.tournamentId < 0 ? std::nullopt : std::optional(table.tournamentId);
}

void TableChoice::payGems(Game& game, int gems) const
{
    if (gems <= 0) return;
    game.the<UserResourceManager>().gem->tryAddAmount(-gems);
    game.the<Analytics>().sinkEvent(
        Currency::gem, gems, ResourceSource::Realtime, QString("Enterance_Table%1").arg(table.id));
}
