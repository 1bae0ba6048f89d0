/*
 * Sets up the dice world as a course of levels. Each level has a configuration row for its board,
 * modifiers and rewards, while a stage row closes a season with a gift and a master. The course
 * gets worldLevel to build a level and moveInTheWorld to advance a player after a game. Levels
 * count from 1, rows from 0.
 */
#include "install_diceworld.h"

#include "server/core/configuration.h"
#include "server/core/server.h"
#include "server/hubs/levels/level_course.h"
#include "server/hubs/masters/masters.h"

static const std::vector<ServerObjectMap>& worldLevels()
{
    static const auto levels = readEach<ServerObjectMap>(configuration(), "diceWorldLevels");
    return levels;
}

/** The season that a level belongs to. */
static ServerObjectMap stageOf(int level)
{
    static const auto stages = readEach<ServerObjectMap>(configuration(), "diceWorldStages");
    // A stage names its last level, so the first stage that reaches the level is the right one:
    // with stages ending at 4 and 9, level 5 belongs to the second. Stages must ascend and cover
    // the highest level, as the result is dereferenced unchecked.
    return *std::ranges::find_if(
        stages, [level](const ServerObjectMap& stage) { return stage.get<qint32>("level") >= level; });
}

static ServerMaster masterOf(int level)
{
    return ServerMaster::where(&ServerMaster::id, stageOf(level).get<qint32>("dice_master_id")).at(0);
}

/** The first master hardly ever thinks, and the last one ends up always doing so. */
static CourseLevel worldLevel(int level)
{
    const ServerObjectMap& row = worldLevels().at(size_t(level - 1));
    // The care grows with the square of the progress: of 40 levels, level 20 gets 0.25 and level
    // 40 gets 1.
    return { .board = read<GameBoard>(row).value(),
        .modifiers = layoutNamed(row.get<QString>("label")),
        .master = masterOf(level).id,
        .care = std::pow(double(level) / double(worldLevels().size()), 2),
        .rewards = rewardsIn(row.get<ServerObjectMap>("rewards")) };
}

/** A loss costs no level. The last win of a season earns its gift and its master. */
static ServerObjectMap moveInTheWorld(PlayerRecord& player, CourseStanding& standing)
{
    if (standing.direction < 0) return {};
    // The level is raised first, so the stage looked up is that of the level just won, and the
    // prize falls due exactly on its last level.
    const ServerObjectMap stage = stageOf(++standing.level);
    if (stage.get<qint32>("level") != standing.level) return {};
    const ServerMaster master = masterOf(standing.level);
    player.grantAll(rewardsIn(stage.get<ServerObjectMap>("rewards")));
    player.grant({ "diceMaster", master.id });
    return ServerObjectMap().put("stagePrize", ServerObjectMap().put("master", master.placeFor(player)));
}

static ServerObjectMap worldAlbum()
{
    // The first level's master stands for the rest, so the dice world's masters must share one
    // album.
    const int id = masterOf(1).albumId;
    const ServerAlbum& album = *std::ranges::find(ServerAlbum::all(), id, &ServerAlbum::id);
    const auto masters = ServerMaster::where(&ServerMaster::albumId, id);
    return ServerObjectMap().put("diceWorldAlbum", album.ownHead()).put("diceWorldMasters", write(masters));
}

void installDiceworld(Server& server)
{
    // The album is built here once, whereas levels and moves are passed as functions.
    addCourse(server,
        { .tournamentId = 2,
            .kind = GameKind::DiceWorld,
            .name = "dice_world",
            .homeKey = "diceWorld",
            .levelCount = int(worldLevels().size()),
            .level = worldLevel,
            .move = moveInTheWorld,
            .onTheMap = worldAlbum() });
    server.forVeteran("diceworld", [](PlayerRecord& veteran) {
        // Leaves the standing alone once the veteran has played.
        if (veteran.load<CourseStanding>("dice_world").played == 0)
            veteran.save(CourseStanding { 3, 3, 0, 0, {} }, "dice_world");
    });
    server.options.addHelp(
        "The dice world is open from the start, under Events > Total score and behind \"New game\". The veteran\n"
        "is one win away from the first season's gift.");
}
