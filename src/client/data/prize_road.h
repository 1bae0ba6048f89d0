#pragma once

#include "rules/game_board.h"

/** A level of the prize road: a match against a target score. */
struct PrizeRoadLevelData {
    int level = 0;
    int score = 0; ///< to be beaten
    bool isCheckPoint = false;
    GameBoard gameBoard;
    ServerObjectMap rewards; ///< one, see `ResourceManager::newChange`

    template <class Fields> void fields(Fields& field)
    {
        field(required("level"), level);
        field(required("score"), score);
        flag(field, "checkpoint", isCheckPoint);
        gameBoard.fields(field);
        field("rewards", rewards);
    }
    bool makesSense() const { return gameBoard.makesSense(); }
};

/** The prize road: its levels in their order. The first one is 1. */
struct PrizeRoad {
    std::vector<PrizeRoadLevelData> levels;

    std::optional<PrizeRoadLevelData> getPrizeRoadItem(int level) const;
    int getLastCheckpointPrizeRoad(int level) const; ///< this one or one before it; 0 when there is none
    int getNextCheckpointPrizeRoad(int level) const; ///< this one or one after it; the last level when there is none

    template <class Fields> void fields(Fields& field)
    {
        field(required("prizeRoad"), levels);
        std::stable_sort(levels.begin(), levels.end(), [](auto& a, auto& b) { return a.level < b.level; });
    }
};
