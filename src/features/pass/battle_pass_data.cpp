/*
 * Works out the season's numbers from what the server tells: the track of a reward, the claimed
 * items and the currency that counts towards the next tier. The tiers must be there before
 * initWithUserData runs, since claims are matched to them by id. Tier indexes are positions in
 * that list, with -1 for no match.
 */
#include "battle_pass_data.h"

#include "data/unix_time.h"
#include "pass_log.h"

void BattlePassTierData::sortIntoTracks(const ServerObjectArray& rewards)
{
    for (const ServerObjectMap& entry : rewards.record().maps()) {
        const auto reward = RewardData::newFrom(entry);
        // A missing value counts as 0 and means the free track, 1 means the premium one. Any other
        // number, such as 2, passes both tests and puts the reward on both.
        const int track = read<int>(entry, "is_premium").value_or(0);
        if (reward && track != 1) freeItem.rewards.push_back(*reward);
        if (reward && track != 0) premiumItem.rewards.push_back(*reward);
    }
}

void BattlePassData::initWithUserData(const UserBattlePass& user)
{
    playerLevel = std::max(0, user.level);
    playerTotalCurrency = user.currency;
    hasPremium = user.hasPremium;
    luckyWheelLastSpinTime = user.lastSpin;
    // Flags are set here but not cleared, so an item marked earlier stays claimed even if this
    // reply lacks it.
    for (const UserBattlePass::Claim& claim : user.claims) {
        if (const int index = indexOf(claim.tierId); index >= 0)
            tiers[size_t(index)].item(claim.isPremium).claimed = true;
        else
            qCInfo(passLog) << "User Battle Pass: Tier not found:" << claim.tierId;
    }
}

int BattlePassData::indexOf(int tierId) const
{
    const auto tier = std::ranges::find(tiers, tierId, &BattlePassTierData::id);
    return tier == tiers.end() ? -1 : int(tier - tiers.begin());
}

QDateTime BattlePassData::battlePassEndTime() const
{
    return fromUnixTime(finishTime);
}

int BattlePassData::playerCurrency() const
{
    // Each tier's need counts from the tier before, so those of the reached tiers are taken off
    // the total. With 250 gathered, needs of 100, 100 and 200 and level 2, 50 are left. The clamp
    // turns a negative rest into 0.
    qint64 left = playerTotalCurrency;
    for (int index = 0; index < std::min(playerLevel, tierCount()); ++index)
        left -= tiers[size_t(index)].currencyNeeded;
    return int(std::clamp<qint64>(left, 0, std::numeric_limits<int>::max()));
}

int BattlePassData::firstUnclaimedTierIndex() const
{
    const auto tier = std::ranges::find_if(tiers,
        [this](const BattlePassTierData& it) { return it.freeItem.waits() || (hasPremium && it.premiumItem.waits()); });
    return tier == tiers.end() ? -1 : int(tier - tiers.begin());
}

std::optional<LeftOutPrizes> LeftOutPrizes::in(const ServerObjectMap& reply)
{
    const auto records = read<ServerObjectArray>(reply, "user_battle_pass_rewards");
    if (!records) return {};
    const LeftOutPrizes left { read<int>(reply, "battle_pass_id").value_or(-1), RewardData::initRewards(*records) };
    // The claim is made by the battle pass id, so rewards without one are dropped like an empty
    // list.
    return left.battlePassId == -1 || left.rewards.empty() ? std::nullopt : std::optional(left);
}
