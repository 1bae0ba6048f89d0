#include "pass_season.h"

#include "server/core/configuration.h"
#include "server/core/server.h"

namespace {

struct PassPrizes {
    struct Tier {
        ServerRewards free, premium;

        template <class Fields> void fields(Fields& field)
        {
            field(required("free"), free);
            field(required("premium"), premium);
        }
    };
    std::vector<QString> skins;
    std::vector<Tier> tiers;
    ServerRewards wheel;

    template <class Fields> void fields(Fields& field)
    {
        field(required("skins"), skins);
        field(required("tiers"), tiers);
        field(required("wheel"), wheel);
    }
};

const PassPrizes& passPrizes()
{
    static const PassPrizes prizes = read<PassPrizes>(serverFile("pass/prizes")).value();
    return prizes;
}

}

// ---- the season

PassSeason PassSeason::current(Server& server)
{
    PlayerRecord common = server.commonRecord();
    const auto last = common.load<PassSeason>();
    const qint64 now = server.now();
    if (now < last.finish) return last;

    const auto length = std::max<qint64>(60'000, qint64(server.options.value("pass-hours").toDouble() * 3600'000));
    const qint64 from = last.id ? last.finish : now;
    const qint64 missed = (now - from) / length;
    const int tiers = std::clamp(server.options.value("pass-tiers").toInt(), 1, 999);
    const PassSeason next { last.id + 1 + int(missed), from + missed * length, from + (missed + 1) * length, tiers };
    common.save(next);
    return next;
}

ServerRewards PassSeason::wheel()
{
    return passPrizes().wheel;
}

ServerRewards PassSeason::rewards(int tier, bool premium)
{
    const auto& tiers = passPrizes().tiers;
    const PassPrizes::Tier& prizes = tiers[size_t(tier) % tiers.size()];
    return premium ? prizes.premium : prizes.free;
}

/** A few are open from the start, the others follow in the first half of the season. */
qint64 PassSeason::unlockTime(int tier) const
{
    constexpr int openAtOnce = 6;
    return start + (finish - start) / 2 * std::max(0, tier + 1 - openAtOnce) / tierCount;
}

ServerObjectMap PassSeason::told() const
{
    ServerObjectArray tiers;
    for (int tier = 0; tier < tierCount; ++tier) {
        ServerObjectArray prizes;
        for (const bool premium : { false, true })
            for (const ServerReward& reward : rewards(tier, premium))
                prizes.add(write(reward).put("is_premium", int(premium)));
        auto entry = ServerObjectMap().put("id", tierId(tier)).put("battle_pass_tier_rewards", prizes);
        tiers.add(entry.put("unlock_timestamp", unlockTime(tier)).put("unlock_currency", cost(tier)));
    }
    const auto& skins = passPrizes().skins;
    return ServerObjectMap()
        .put("id", id)
        .put("finish_time", finish)
        .put("liveops_identifier", skins[size_t(id - 1) % skins.size()])
        .put("battle_pass_tiers", tiers)
        .put("min_level", minLevel)
        .put("lucky_wheel", ServerObjectMap().put("id", id).put("lucky_wheel_rewards", write(wheel())))
        .put("lucky_wheel_spin_interval", spinInterval);
}

// ---- a player in it

PassProgress PassProgress::of(const PlayerRecord& player)
{
    const auto kept = player.load<PassProgress>();
    const PassSeason running = PassSeason::current(player.server());
    if (kept.season.id == running.id) return kept;

    PassLeftovers left { kept.season.id, {} };
    for (int tier = 0; tier < kept.level(); ++tier)
        for (const bool premium : { false, true })
            if (kept.canClaim(tier, premium, kept.season.finish))
                std::ranges::copy(PassSeason::rewards(tier, premium), std::back_inserter(left.rewards));

    PassProgress fresh;
    fresh.season = running;
    fresh.premium = player.server().now() < player.load<PaidPass>().until;
    fresh.leftovers = kept.leftovers;
    if (!left.rewards.empty()) fresh.leftovers.push_back(left);
    return fresh;
}

int PassProgress::level() const
{
    int tier = 0;
    for (int left = currency; tier < season.tierCount && left >= PassSeason::cost(tier); ++tier)
        left -= PassSeason::cost(tier);
    return tier;
}

bool PassProgress::canClaim(int tier, bool ofPremium, qint64 now) const
{
    const bool isOpen = tier >= 0 && tier < level() && (premium || (!ofPremium && season.unlockTime(tier) <= now));
    return isOpen && !std::ranges::count(ofPremium ? claimedPremium : claimedFree, tier);
}

ServerObjectMap PassProgress::told() const
{
    ServerObjectArray claims;
    for (const bool ofPremium : { false, true })
        for (int tier : ofPremium ? claimedPremium : claimedFree)
            claims.add(ServerObjectMap().put("battle_pass_tier_id", season.tierId(tier)).put("is_premium", int(ofPremium)));
    auto user = ServerObjectMap().put("current_tier_index", level()).put("currency", currency);
    user.put("has_premium", int(premium)).put("user_battle_pass_tiers", claims);
    if (lastSpin) user.put("lucky_wheel_last_spin", lastSpin);
    return user;
}
