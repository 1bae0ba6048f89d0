#include "install_pass.h"

#include "pass_season.h"
#include "server/core/events.h"
#include "server/core/scripted_players.h"
#include "server/core/server.h"
#include "server/hubs/purchases/sales.h"

static bool takesPartInPass(const PlayerRecord& player)
{
    return !ScriptedPlayer::find(player.id()) && player.level() >= PassSeason::minLevel;
}

// ---- what is told

static ServerObjectMap withPassProgress(const PlayerRecord& player, const PassProgress& progress, ServerObjectMap reply)
{
    if (progress.knowsSeason && takesPartInPass(player)) reply.put("user_battle_pass", progress.told());
    return reply;
}

static void passAtHome(PlayerRecord player, HomeDataAsked& home)
{
    auto progress = PassProgress::of(player);
    if (home.request.get<qint32>("get_battle_pass") == 1 || !progress.knowsSeason)
        home.reply.put("battle_pass", progress.season.told());
    if (!std::exchange(progress.knowsSeason, true)) player.save(progress);
    if (!progress.leftovers.empty()) joinShare(home.reply, write(progress.leftovers.front()));
    home.reply = withPassProgress(player, progress, home.reply);
}

static ServerObjectMap getBattlePass(Player& player, const ServerObjectMap&)
{
    return ServerObjectMap().put("battle_pass", PassSeason::current(player.server()).told());
}

/** Never both: beside the progress, the game would overlook what is left. */
static ServerObjectMap getUserBattlePass(Player& asking, const ServerObjectMap&)
{
    const PlayerRecord player(asking);
    const auto progress = PassProgress::of(player);
    return progress.leftovers.empty() ? withPassProgress(player, progress, {}) : write(progress.leftovers.front());
}

static bool holdsPremiumPass(const PlayerRecord& player)
{
    return PassProgress::of(player).premium;
}

// ---- what is given. A reply of this handler has an error only when something is wrong

static ServerObjectMap claimTierReward(Player& asking, const ServerObjectMap& request)
{
    PlayerRecord player(asking);
    auto progress = PassProgress::of(player);
    const int tierId = request.get<qint32>("tierId");
    const bool isPremium = request.get<bool>("isPremium");
    const int tier = std::max(tierId, 0) - progress.season.tierId(0);
    if (!progress.canClaim(tier, isPremium, player.server().now())) return refuse("reward_is_not_claimable");

    (isPremium ? progress.claimedPremium : progress.claimedFree).push_back(tier);
    player.save(progress);
    player.grantAll(PassSeason::rewards(tier, isPremium));
    return ServerObjectMap().put("tierId", tierId).put("isPremium", isPremium);
}

static ServerObjectMap spinLuckyWheel(Player& asking, const ServerObjectMap& request)
{
    PlayerRecord player(asking);
    auto progress = PassProgress::of(player);
    const qint64 now = player.server().now();
    const bool hasWheel = progress.premium && progress.level() == progress.season.tierCount;
    if (!hasWheel || request.get<qint32>("wheelId") != progress.season.id) return refuse("wheel_is_not_open");
    if (now < progress.lastSpin + PassSeason::spinInterval * 1000) return refuse("wheel_is_not_ready");

    progress.lastSpin = now;
    player.save(progress);
    const ServerRewards prizes = PassSeason::wheel();
    const ServerReward prize = prizes[size_t(player.server().random().bounded(int(prizes.size())))];
    player.grant(prize);
    return ServerObjectMap().put("reward", write(prize)).put("lucky_wheel_last_spin", now);
}

static ServerObjectMap getUnclaimedRewards(Player& asking, const ServerObjectMap& request)
{
    PlayerRecord player(asking);
    auto progress = PassProgress::of(player);
    const auto left = std::ranges::find(progress.leftovers, request.get<qint32>("battlePassId"), &PassLeftovers::seasonId);
    if (left == progress.leftovers.end()) return refuse("no_unclaimed_rewards");

    const ServerRewards rewards = left->rewards;
    progress.leftovers.erase(left);
    player.save(progress);
    player.grantAll(rewards);
    return withPassProgress(player, progress, {});
}

static std::optional<Sale> sellPremiumPass(PlayerRecord& player, int)
{
    auto progress = PassProgress::of(player);
    if (!takesPartInPass(player) || std::exchange(progress.premium, true)) return {};
    player.save(progress);
    player.save(PaidPass { progress.season.finish });
    player.server().tell(LooksChanged { player.id(), LooksChanged::PremiumPass });
    return Sale { .label = "BattlePass", .details = ServerObjectMap().put("battle_pass_id", progress.season.id) };
}

// ---- what is earned

static void addPassCurrency(PlayerRecord player, int amount)
{
    auto progress = PassProgress::of(player);
    progress.currency += amount;
    player.save(progress);
}

/** Every fourth one. It follows from the game alone, so nothing has to be kept. */
static std::vector<int> cellsWithCurrency(const PlayedSheet& sheet)
{
    std::vector<int> cells;
    for (int cell = sheet.gameId % 4; cell < int(sheet.scores.size()); cell += 4)
        cells.push_back(cell);
    return cells;
}

static void earnPassCurrency(PlayerRecord player, GameFinished& game)
{
    constexpr int forPlaying = 10, forWinning = 10, forACell = 10;
    if (!game.playedOut || game.sheet.scores.empty() || !takesPartInPass(player)) return;
    int earned = forPlaying + (game.result == "win" ? forWinning : 0);
    for (int cell : cellsWithCurrency(game.sheet))
        if (game.sheet.scores[size_t(cell)] > 0) earned += forACell;
    player.grant({ "BattlePassCurrency", earned });
    game.reply.put("battle_pass_reward", ServerObjectMap().put("currency", earned));
}

void installPass(Server& server)
{
    server.options.add({ "pass-hours", "Each new season of the battle pass lasts so many hours.", "HOURS", "672" });
    server.options.add({ "pass-tiers", "Each new season of the battle pass has so many tiers.", "COUNT", "30" });
    server.options.addHelp("The battle pass follows the journey, so the veteran has it, with three tiers reached. "
                           "--hours-later 672 brings the next season: with --pass-tiers 3 its premium track leads "
                           "straight to the lucky wheel; with --pass-hours 0.1 it ends before your eyes.");

    server.handler("BattlePass")
        .underItsName()
        .on("GetBattlePass", getBattlePass)
        .on("GetUserBattlePass", getUserBattlePass)
        .on("ClaimTierReward", claimTierReward)
        .on("SpinLuckyWheel", spinLuckyWheel)
        .on("GetUnclaimedRewards", getUnclaimedRewards);
    server.the<Sales>().add("battle_pass", sellPremiumPass);
    server.on<HomeDataAsked>([&server](HomeDataAsked& home) { passAtHome(server.record(home.player), home); });

    server.userData.add([](PlayerRecord& player) {
        return ServerObjectMap().put("user_data", ServerObjectMap().put("has_golden_avatar", holdsPremiumPass(player)));
    });
    server.on<ProfileShown>([&server](ProfileShown& shown) {
        shown.profile.put("has_golden_avatar", holdsPremiumPass(server.record(shown.player)));
    });

    server.on<SheetShown>([&server](SheetShown& shown) {
        if (takesPartInPass(server.record(shown.player))) shown.currencyRules = cellsWithCurrency(shown.sheet);
    });
    server.on<GameFinished>([&server](GameFinished& game) { earnPassCurrency(server.record(game.player), game); });
    server.on<RewardGranted>([&server](RewardGranted& granted) {
        if (granted.reward.resource == "BattlePassCurrency")
            addPassCurrency(server.record(granted.player), granted.reward.value);
    });
    server.forVeteran("pass", [](PlayerRecord& veteran) { addPassCurrency(veteran, 150); });
}
