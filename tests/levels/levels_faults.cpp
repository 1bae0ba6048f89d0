#include "level_steps.h"
#include "rules/round_data.h"
#include "support/fault_table.h"
#include "wire/json.h"

static void reachTheRoad(Walk& walk)
{
    standOnCourse(walk, "prize_road", 1);
    openCourse(walk, "PrizeRoad");
}

static void reachALevelsLastTurn(Walk& walk, bool wins)
{
    reachTheRoad(walk);
    walk.tap("playLevel");
    walk.tap("back");
    decideLevel(walk, "prize_road", wins);
}

/** A turn that has had so many rolls, in a level whose free extra roll is used up. */
static void reachPaidHelp(Walk& walk, int rolls)
{
    reachTheRoad(walk);
    walk.see("playLevel");
    const RoundData turn { "12346", rolls, true, false };
    walk.the<Preferences>().set("round_data_v2_1_1", QString::fromUtf8(toJsonText(turn.wrapToServerObject())));
    walk.tap("playLevel");
    const PlayerController& player = *walk.the<Match>().turn();
    walk.until([&] { return player.canRoll() && !player.isRollPaused(); });
}

static const bool levelEntrance
    = addFaultRow("levelEntrance", { .command = "PlayTournamentLevel", .reach = reachTheRoad, .control = "playLevel" });
static const bool levelRematch = addFaultRow("levelRematch",
    {
        .command = "RematchTournamentLevel",
        .reach =
            [](Walk& walk) {
                reachALevelsLastTurn(walk, false);
                finishLevel(walk, "playLevel");
            },
        .control = "rematch",
    });
static const bool levelEnd = addFaultRow("levelEnd",
    {
        .command = "RoundPlayedTournament",
        .reach =
            [](Walk& walk) {
                reachALevelsLastTurn(walk, true);
                walk.tap("playLevel");
                rollInLevel(walk);
                walk.tap("rule12");
            },
        .control = "play",
    });
static const bool levelExtraRoll = addFaultRow("levelExtraRoll",
    { .command = "ExtraRollTournament",
        .reach = [](Walk& walk) { reachPaidHelp(walk, 3); },
        .control = "roll",
        .wayOn = "rule0" });
static const bool levelReset = addFaultRow("levelReset",
    { .command = "RestartRoundTournament",
        .reach = [](Walk& walk) { reachPaidHelp(walk, 4); },
        .control = "roll",
        .wayOn = "roll" });
static const bool levelPrize = addFaultRow("levelPrize",
    {
        .command = "GetTournament",
        .reach = [](Walk& walk) { standOnCourse(walk, "prize_road", 2, 1); }, // a ticket, which the reply counts as well
        .ask = [](Walk& walk) { openCourse(walk, "PrizeRoad"); },
    });
