#pragma once

#include "wire/fields.h"

struct OnlineGameStatClass {
    int lefts = 0; ///< games that the player gave up
    int score = 0;
    int totalGames = 0;
    int totalTournaments = 0;
    int averageDailyGames = 0;

    template <class Fields> void fields(Fields& field)
    {
        field("left_games", lefts);
        field("total_score", score);
        field(required("total_games"), totalGames);
        field("total_tournaments", totalTournaments);
        field("game_average", averageDailyGames);
    }
};

/** How often the player has made what. */
struct GameRuleStatClass {
    int three = 0;
    int four = 0;
    int fullHouse = 0;
    int smallStraight = 0;
    int largeStraight = 0;
    int quorvo = 0;

    template <class Fields> void fields(Fields& field)
    {
        field("three", three);
        field("four", four);
        field("full_house", fullHouse);
        field("small_straight", smallStraight);
        field("large_straight", largeStraight);
        field("quorvo", quorvo);
    }
};

struct TournamentStatClass {
    int participateCount = 0;
    int gameCount = 0;

    template <class Fields> void fields(Fields& field)
    {
        field("tournaments", participateCount);
        field("games_played", gameCount);
    }
};

/** A player's statistics, as the profile shows them. */
struct userStatsClass {
    OnlineGameStatClass onlineGameStat;
    GameRuleStatClass ruleStat; ///< zeros before the first online game
    TournamentStatClass prizeLadderStat;
    TournamentStatClass prizeWindowStat;

    template <class Fields> void fields(Fields& field)
    {
        field(required("online_games"), onlineGameStat);
        if (onlineGameStat.totalGames > 0) field("rules", ruleStat);
        field("prize_ladder", prizeLadderStat);
        field("prize_window", prizeWindowStat);
    }
};
