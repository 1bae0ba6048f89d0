#include "install_race.h"

#include "race_heat.h"
#include "server/core/events.h"
#include "server/core/scripted_players.h"
#include "server/core/server.h"

namespace {

constexpr qint64 raceMinute = 60'000;
constexpr qint64 raceLength = 180 * raceMinute, racePeriod = 660 * raceMinute;
constexpr int raceMinLevel = 4;
constexpr int playersLane = 2;
constexpr int rivalsMinutes[] = { 45, 100, 190, 400 }; // about what they need for the whole way

const ServerReward racePrizes[] = { { "goldChest", 1 }, { "gem", 60 }, { "ticket", 3 } };
const ServerReward raceJoinGift { "goldenTicket", 1800 };

enum class RaceStanding { None, Offered, Racing, Over };

/** When races begin: at this moment, and once in every period from then on. */
struct RaceCalendar {
    static constexpr auto key = "race_calendar";

    qint64 first = 0;
    qint64 period = 720 * raceMinute; ///< as it was before it was kept

    template <class Fields> void fields(Fields& field)
    {
        field("first", first);
        field("period", period);
    }
};

/** A game promises its tokens also to one who hasn't joined yet: they wait for that. */
struct RaceHeadStart {
    static constexpr auto key = "race_head_start";

    qint64 start = 0; ///< of the race in which they count
    int tokens = 0;

    int in(qint64 race) const { return race == start ? tokens : 0; }

    template <class Fields> void fields(Fields& field)
    {
        field("start", start);
        field("tokens", tokens);
    }
};

}

static std::optional<qint64> startOfRunningRace(Server& server)
{
    const qint64 since = server.now() - server.commonRecord().load<RaceCalendar>().first;
    if (since < 0 || since % racePeriod >= raceLength || server.options.value("race") == "never") return {};
    return server.now() - since % racePeriod;
}

static void planRaces(Server& server)
{
    PlayerRecord common = server.commonRecord();
    const auto planned = common.load<RaceCalendar>();
    const qint64 now = server.now(), latest = now - (now - planned.first) % planned.period;
    common.save(RaceCalendar { planned.first ? latest : now + 15 * raceMinute, racePeriod });
    if (server.options.value("race") == "now" && !startOfRunningRace(server)) common.save(RaceCalendar { now, racePeriod });
}

/** The start of the race that runs, unless the player has been in it or hasn't seen the end of another. */
static std::optional<qint64> raceOnOffer(Server& server, const RaceHeat& heat)
{
    const auto start = startOfRunningRace(server);
    return heat.open || start == heat.start ? std::nullopt : start;
}

static std::optional<qint64> raceToJoin(const PlayerRecord& player)
{
    return player.level() < raceMinLevel ? std::nullopt : raceOnOffer(player.server(), player.load<RaceHeat>());
}

static std::optional<ServerReward> prizeOfHeat(const RaceHeat& heat)
{
    const size_t place = size_t(heat.rankAt(heat.arrival) - 1);
    return heat.arrival && place < std::size(racePrizes) ? std::optional(racePrizes[place]) : std::nullopt;
}

static ServerObjectMap raceRecord(RaceStanding standing, qint64 start, qint64 end)
{
    ServerObjectArray prizes;
    for (const ServerReward& prize : racePrizes)
        prizes.add(rewardObject({ prize }));
    return ServerObjectMap()
        .put("state", int(standing))
        .put("your_index", standing >= RaceStanding::Racing ? playersLane : -1)
        .put("win_score", RaceHeat::winScore)
        .put("min_level", raceMinLevel)
        .put("start_date", start)
        .put("end_date", end)
        .put("rewards", prizes);
}

/** Only the places with a prize are ranks. */
static ServerObjectArray racersOfHeat(const PlayerRecord& player, const RaceHeat& heat)
{
    Server& server = player.server();
    ServerObjectArray racers;
    const auto add = [&](int id, int score, qint64 arrival) {
        auto racer = ServerObjectMap().put("profile", server.record(id).profile()).put("score", score);
        const int rank = heat.rankAt(arrival);
        racers.add(score == RaceHeat::winScore && rank <= int(std::size(racePrizes)) ? racer.put("rank", rank) : racer);
    };
    for (int lane = 0; const RaceHeat::Rival& rival : heat.rivals) {
        if (lane++ == playersLane) add(player.id(), heat.score, heat.arrival);
        add(rival.id, heat.scoreOf(rival, server.now()), rival.arrival);
    }
    return racers;
}

static ServerObjectMap raceOfPlayer(const PlayerRecord& player)
{
    Server& server = player.server();
    const auto heat = player.load<RaceHeat>();
    if (const auto start = raceOnOffer(server, heat))
        return raceRecord(RaceStanding::Offered, *start, *start + raceLength)
            .put("join_reward", rewardObject({ raceJoinGift }));
    if (!heat.open) return raceRecord(RaceStanding::None, 0, 0);

    // For one who has arrived it has ended then, or games would go on promising tokens.
    const RaceStanding standing = heat.runsAt(server.now()) ? RaceStanding::Racing : RaceStanding::Over;
    auto race = raceRecord(standing, heat.start, heat.overAt());
    if (const auto prize = prizeOfHeat(heat)) race.put("unclaimed_reward", rewardObject({ *prize }));
    return race.put("players", racersOfHeat(player, heat));
}

static std::vector<RaceHeat::Rival> drawRaceRivals(Server& server)
{
    std::vector<ScriptedPlayer> pilots;
    std::ranges::sample(ScriptedPlayer::all(), std::back_inserter(pilots), std::size(rivalsMinutes), server.random());
    std::vector<RaceHeat::Rival> rivals;
    for (const int minutes : rivalsMinutes)
        rivals.push_back(
            { pilots[rivals.size()].id, server.now() + minutes * raceMinute * server.random().bounded(80, 121) / 100 });
    std::ranges::shuffle(rivals, server.random());
    return rivals;
}

// These commands never refuse: who can't join or has nothing to claim is told how things stand.

static ServerObjectMap joinRace(Player& asking, const ServerObjectMap&)
{
    Server& server = asking.server();
    PlayerRecord player(asking);
    const auto start = raceToJoin(player);
    if (!start) return raceOfPlayer(player);
    player.save(RaceHeat {
        .start = *start,
        .end = *start + raceLength,
        .joined = server.now(),
        .score = std::min(player.load<RaceHeadStart>().in(*start), RaceHeat::winScore - 1), // nobody arrives by joining
        .open = true,
        .rivals = drawRaceRivals(server),
    });
    player.grant(raceJoinGift);
    return raceOfPlayer(player).put("join_reward", rewardObject({ raceJoinGift }));
}

static ServerObjectMap claimRace(Player& asking, const ServerObjectMap&)
{
    PlayerRecord player(asking);
    auto heat = player.load<RaceHeat>();
    ServerObjectMap reply;
    if (heat.open && !heat.runsAt(player.server().now())) {
        heat.open = false;
        player.save(heat);
        if (const auto prize = prizeOfHeat(heat)) {
            player.grant(*prize);
            reply.put("reward", rewardObject({ *prize }));
        }
    }
    return reply.put("new_race_data", raceOfPlayer(player));
}

/** Racers get the tokens that the game promises its winner, or else the usual ones. Who may still join gets the promised. */
static void addRaceTokens(Server& server, GameFinished& game)
{
    const auto isTokens = [](const ServerReward& reward) { return reward.resource == "raceToken"; };
    const PlayerRecord player = server.record(game.player);
    if (raceToJoin(player)) return;
    if (!player.load<RaceHeat>().runsAt(server.now()))
        std::erase_if(game.rewards, isTokens);
    else if (game.playedOut && std::ranges::none_of(game.rewards, isTokens))
        game.rewards.push_back({ "raceToken", game.result == "win" ? 25 : 10 });
}

static void flyRacerOn(PlayerRecord player, int tokens)
{
    if (const auto start = raceToJoin(player))
        return player.save(RaceHeadStart { *start, player.load<RaceHeadStart>().in(*start) + tokens });
    auto heat = player.load<RaceHeat>();
    if (!heat.runsAt(player.server().now())) return;
    heat.score = std::min(heat.score + tokens, RaceHeat::winScore);
    if (heat.score == RaceHeat::winScore) heat.arrival = player.server().now();
    player.save(heat);
}

void installRace(Server& server)
{
    server.handler("Race")
        .underItsName()
        .on("GetRace", [](Player& asking, const ServerObjectMap&) { return raceOfPlayer(PlayerRecord(asking)); })
        .on("JoinRace", joinRace)
        .on("Claim", claimRace);
    server.homeData.add([](PlayerRecord& player) { return ServerObjectMap().put("race_data", raceOfPlayer(player)); });
    server.on<GameFinished>(std::bind_front(addRaceTokens, std::ref(server)));
    server.on<RewardGranted>([&server](RewardGranted& granted) {
        if (granted.reward.resource == "raceToken") flyRacerOn(server.record(granted.player), granted.reward.value);
    });
    server.atStart([&server] { planRaces(server); });
    server.options.add({ "race", "Begin a race <now>, or <never> have one.", "when" });
    server.options.addHelp(
        "A race runs for three hours of every eleven, the first a quarter of an hour after the very first "
        "start (./play --veteran --hours-later 0.3), or with --race now. It opens at level 4, and four wins bring its "
        "airplane home. "
        "The board event hides meanwhile.");
}
