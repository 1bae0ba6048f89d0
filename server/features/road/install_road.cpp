#include "install_road.h"

#include "server/core/configuration.h"
#include "server/core/server.h"
#include "server/hubs/levels/level_course.h"
#include "server/hubs/masters/masters.h"

namespace {

struct RoadStep {
    int score = 0;
    int checkpoint = 0;
    QString layout;
    GameBoard board;
    ServerObjectMap rewards;

    template <class Fields> void fields(Fields& field)
    {
        field(required("score"), score);
        field("checkpoint", checkpoint);
        field("layout", layout);
        board.fields(field);
        field("rewards", rewards);
    }
};

}

static const std::vector<RoadStep>& roadSteps()
{
    static const auto steps = readEach<RoadStep>(configuration(), "prizeRoad");
    return steps;
}

static CourseLevel roadLevel(int level)
{
    const RoadStep& step = roadSteps().at(size_t(level - 1));
    return { .board = step.board, .modifiers = layoutNamed(step.layout), .target = step.score };
}

/** Back to the last checkpoint, or a step on: its prize is given only the first time. */
static ServerObjectMap moveOnTheRoad(PlayerRecord& player, CourseStanding& standing)
{
    if (standing.direction < 0) {
        while (standing.level > 0 && roadSteps().at(size_t(standing.level - 1)).checkpoint != 1)
            --standing.level;
        return {};
    }
    if (++standing.level <= standing.highest) return {};
    const ServerReward prize = rewardsIn(roadSteps().at(size_t(standing.level - 1)).rewards).at(0);
    player.grant(prize);
    if (prize.resource != "diceMaster") return {};
    auto told = ServerObjectMap().put("prizeType", "DiceMaster").put("prizeValue", prize.value);
    told.put("master", ServerMaster::where(&ServerMaster::id, prize.value).at(0).placeFor(player));
    return ServerObjectMap().put("levelPrize", ServerObjectMap().put("prize", told));
}

void installRoad(Server& server)
{
    addCourse(server,
        { .tournamentId = 1,
            .kind = GameKind::PrizeRoad,
            .name = "prize_road",
            .homeKey = "prizeRoad",
            .levelCount = int(roadSteps().size()),
            .level = roadLevel,
            .move = moveOnTheRoad });
    server.forVeteran("road", [](PlayerRecord& veteran) {
        if (veteran.load<CourseStanding>("prize_road").played == 0)
            veteran.save(CourseStanding { 6, 6, 0, 0, {} }, "prize_road");
    });
    server.options.addHelp("The prize road opens at level 8, under Events > Total score. The veteran stands between two\n"
                           "checkpoints, one win away from a dice master.");
}
