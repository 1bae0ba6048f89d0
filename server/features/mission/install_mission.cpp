#include "install_mission.h"

#include "server/core/events.h"
#include "server/core/player_record.h"
#include "server/core/server.h"
#include "wire/json.h"

#include <QDate>
#include <array>

namespace {

struct MissionKind {
    int count;
    int (*stepsOf)(const GameFinished& game);
    int wheel; ///< from 1; the harder a mission, the better its wheel
};

/** By their "mission_id", from 1. */
const MissionKind missionKinds[] = {
    { 10, [](const GameFinished&) { return 1; }, 1 },
    { 5, [](const GameFinished& game) { return int(game.result == "win"); }, 3 },
    { 2000, [](const GameFinished& game) { return game.score; }, 2 },
};

struct MissionDay {
    static constexpr auto key = "mission";

    int id = 0; ///< the Julian day, where the server stands
    int kind = -1; ///< none on an account's first day: a newcomer has enough to look at
    int steps = 0;
    int lastCollected = -1;

    int count() const { return kind < 0 ? 0 : missionKinds[kind].count; }
    int wheel() const { return kind < 0 ? 1 : missionKinds[kind].wheel; }

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("kind", kind);
        field("steps", steps);
        field("last_collected", lastCollected);
    }
};

struct MissionStone {
    int percent;
    ServerReward reward;
};

}

static const MissionStone missionStones[] = { { 40, { "gem", 10 } }, { 70, { "ticket", 2 } }, { 100, { "wheel", 1 } } };
static const std::array<ServerReward, 6> missionWheels[] = {
    { { { "gem", 20 }, { "ticket", 3 }, { "diceToken", 10 }, { "gem", 75 }, { "ticket", 5 }, { "silverChest", 1 } } },
    { { { "gem", 30 }, { "ticket", 4 }, { "diceToken", 15 }, { "gem", 100 }, { "ticket", 6 }, { "silverChest", 1 } } },
    { { { "gem", 40 }, { "ticket", 5 }, { "diceToken", 20 }, { "gem", 125 }, { "ticket", 8 }, { "goldChest", 1 } } },
};

static MissionDay todaysMission(PlayerRecord& player)
{
    const int today = int(player.server().today().toJulianDay());
    auto day = player.load<MissionDay>();
    if (day.id == today) return day;
    day = { .id = today, .kind = day.id == 0 ? -1 : (day.kind + 1) % int(std::size(missionKinds)) };
    player.save(day);
    return day;
}

static ServerObjectMap promised(const ServerReward& reward)
{
    const auto [type, count] = reward.older();
    return ServerObjectMap().put("type", type).put("count", count);
}

static ServerObjectMap missionKeys(PlayerRecord& player)
{
    const MissionDay day = todaysMission(player);
    ServerObjectArray stones, wheel;
    for (auto [percent, reward] : missionStones) {
        if (reward.resource == "wheel") reward.resource += QString::number(day.wheel());
        stones.add(promised(reward).put("percent", percent));
    }
    for (const ServerReward& prize : missionWheels[day.wheel() - 1])
        wheel.add(promised(prize));
    return ServerObjectMap().put("dailyMission",
        ServerObjectMap()
            .put("id", day.id)
            .put("mission_id", day.kind + 1)
            .put("count", day.count())
            .put("rewards", QString(toJsonText(stones)))
            .put("wheel_rewards", wheel));
}

static ServerObjectMap missionStatus(PlayerRecord& player)
{
    const MissionDay day = todaysMission(player);
    return ServerObjectMap().put("current_count", day.steps).put("last_collected_reward", day.lastCollected);
}

static ServerObjectMap reloadMission(Player& asking, const ServerObjectMap&)
{
    PlayerRecord player(asking);
    return missionKeys(player).put("userDailyMissionCurrentStatus", missionStatus(player)).put("success", true);
}

/** Of the mission that the player was last told of: a gift that is opened after midnight still pays. */
static ServerObjectMap collectMilestone(Player& asking, const ServerObjectMap&)
{
    PlayerRecord player(asking);
    auto day = player.load<MissionDay>();
    const int next = ++day.lastCollected;
    if (day.kind < 0 || next >= int(std::size(missionStones)) || day.steps * 100 < missionStones[next].percent * day.count())
        return refuse("not_reached").put("success", false);

    ServerObjectMap reply = ServerObjectMap().put("success", true);
    ServerReward prize = missionStones[next].reward;
    if (prize.resource == "wheel") {
        const auto& prizes = missionWheels[day.wheel() - 1];
        const int slot = player.server().random().bounded(int(prizes.size()));
        prize = prizes[size_t(slot)];
        reply.put("spin_result_idx", slot);
    }
    player.grant(prize);
    player.save(day);
    const auto [type, count] = prize.older();
    return reply.put("rewards", QString(toJsonText(ServerObjectMap().put(type, count))));
}

static void advanceMission(PlayerRecord player, const GameFinished& game)
{
    MissionDay day = todaysMission(player);
    if (day.kind < 0 || !game.playedOut) return;
    day.steps += missionKinds[day.kind].stepsOf(game);
    player.save(day);
}

void installMission(Server& server)
{
    server.handler("DailyMission")
        .on("DM_CollectReward", collectMilestone, Handler::Refusal::Flag)
        .on("DM_ReloadMissionData", reloadMission, Handler::Refusal::Flag);
    server.options.addHelp(
        "Daily missions begin on a player's second day, --hours-later 24, and change at midnight. They are beside the\n"
        "win track, above the games. The veteran is one game away from the first one's wheel.");
    server.forVeteran("mission", [](PlayerRecord& veteran) {
        veteran.save(MissionDay { int(veteran.server().today().toJulianDay()), 0, missionKinds[0].count - 1, 1 });
    });
    server.userData.add(missionKeys);
    server.homeData.add(
        [](PlayerRecord& player) { return ServerObjectMap().put("userDailyMissionCurrentStatus", missionStatus(player)); });
    server.on<GameFinished>([&server](GameFinished& game) { advanceMission(server.record(game.player), game); });
}
