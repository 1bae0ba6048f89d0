#pragma once

#include "lookup.h"
#include "rules/game_board.h"

/** A level of the dice world: a match against a dice master. */
struct DiceWorldLevelClass {
    int level = 0;
    int gameplayId = 0;
    QString prizeType; ///< a RewardType, by name
    int prizeValue = 0;
    QString label; ///< of a special level; else empty
    GameBoard gameBoard;
    ServerObjectMap rewards; ///< one or none, see `ResourceManager::newChange`

    template <class Fields> void fields(Fields& field)
    {
        field(required("level"), level);
        field("gameplay_id", gameplayId);
        field("prize_type", prizeType);
        field("prize_value", prizeValue);
        field("label", label);
        gameBoard.fields(field);
        field("rewards", rewards);
    }
    bool makesSense() const { return gameBoard.makesSense(); }
};

/** A stage of the dice world: the levels up to this one belong to one dice master. */
struct DiceWorldStageClass {
    int level = 0;
    int diceMasterId = 0;
    ServerObjectMap rewards; ///< one, see `ResourceManager::newChange`

    template <class Fields> void fields(Fields& field)
    {
        field(required("level"), level);
        field(required("dice_master_id"), diceMasterId);
        field("rewards", rewards);
    }
};

/** The present season of the dice world. */
struct DiceWorldSeason {
    int id = 0; ///< 0 or less: none runs
    QString name; ///< also that of its downloaded content
    int mastersCoverId = 0; ///< the dice cover that the masters play with
    std::vector<DiceWorldLevelClass> levels;
    std::vector<DiceWorldStageClass> stages;

    std::optional<DiceWorldLevelClass> getDiceWorldLevel(int level) const { return elementAt(levels, level - 1); }

    template <class Fields> void fields(Fields& field)
    {
        field(required("diceWorldId"), id);
        field(required("diceWorldName"), name);
        field("diceWorldDiceCoverId", mastersCoverId);
        field(required("diceWorldLevels"), levels);
        field(required("diceWorldStages"), stages);
    }
};
