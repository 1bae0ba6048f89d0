#include "chest_data.h"

#include "data/localization.h"
#include "data/lookup.h"
#include "data/reward_data.h"
#include "data/reward_kind.h"

std::optional<ChestData> ChestsManager::getChest(int id) const
{
    return findBy(chests, &ChestData::id, id);
}

std::optional<ChestData> ChestsManager::getChest(const QString& resource) const
{
    const RewardKind* kind = RewardKind::of(resource);
    return kind && kind->chest > 0 ? getChest(kind->chest) : std::nullopt;
}

QString chestModel(int modelId)
{
    return modelId == masterChestId ? "master" : modelId == 3 ? "ruby" : modelId == 2 ? "gold" : "silver";
}

QVariantList chestOdds(Game& game, const ChestData& chest)
{
    constexpr int expSpread = 100;
    const auto& texts = game.the<LocalizationManager>();
    QVariantList lines;
    const auto line = [&](RewardType type, ChestData::Odds odds, int most = 0) {
        const int last = most > 0 ? most : odds.count;
        const QString amount = (most > 0 ? texts.number(odds.count) + " - " : QString())
            + (texts.rightToLeft() ? texts.amount(last, "count") : texts.number(last));
        lines << QVariantMap {
            { "picture", RewardData { type }.icon() },
            { "amount", odds.count > 0 ? amount : "-" },
            { "chance", odds.count > 0 ? texts.of("percent", { odds.chance }) : "-" },
        };
    };
    line(RewardType::gem, { chest.gem1.chance + chest.gem2.chance + chest.gem3.chance, chest.gem1.count }, chest.gem3.count);
    line(RewardType::exp, { chest.expChance, chest.baseExp }, chest.baseExp + expSpread);
    line(RewardType::dice_token, chest.token);
    line(RewardType::PrizeRoadTicket, chest.prizeRoadTicket);
    line(RewardType::DiceWorldTicket, chest.diceWorldTicket);
    line(RewardType::RealtimeTicket, chest.realTimeTicket);
    return lines;
}
