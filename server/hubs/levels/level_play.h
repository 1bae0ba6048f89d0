#pragma once

#include "level_course.h"

// A level's game from its start to its end. Each changes the standing, which its caller keeps unless the reply refuses.

/** A row of "tournaments" with its "game_data". */
struct CourseTerms {
    int ticketGeneration = 0, ticketPrice = 0, length = 0, minLevel = 0;
    int extraRollPrice = 0, restartRoundPrice = 0;
    ServerRewards winnerReward;

    static CourseTerms of(const LevelCourse& course);
};

ServerObjectMap toldLevelGame(const LevelCourse& course, const ServerLevelGame& game);
ServerObjectMap makePendingMove(const LevelCourse& course, PlayerRecord& player, CourseStanding& standing);
/** Goes on with the unfinished game, or takes the entrance and begins the next level's. */
ServerObjectMap enterLevel(
    const LevelCourse& course, PlayerRecord& player, CourseStanding& standing, const ServerObjectMap& request);
ServerObjectMap playInLevel(
    const LevelCourse& course, PlayerRecord& player, CourseStanding& standing, const ServerObjectMap& request);
