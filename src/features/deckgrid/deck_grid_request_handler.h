#pragma once

#include "match/piggy_outcome.h"
#include "rules/deck_sheet.h"
#include "rules/round_data.h"
#include "solo/solo_game.h"

/** A rival, and the finished game to beat. */
struct DeckGridNextGoalData : UserProfileData {
    DeckCells scores;
    RuleModifiers ruleModifiers; ///< on the cards that they have multiplied

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        UserProfileData::fields(field);
        field(required("scores"), asJson(scores));
        field("played_rule_modifiers", asJson(ruleModifiers));
    }
};

struct DeckGridStart {
    struct Own : SoloRecord {
        int reviveCount = 0;
        DeckCells scores;
        RuleModifiers ruleModifiers;

        template <class Fields> void fields(Fields& field)
        {
            SoloRecord::fields(field);
            field(required("scores"), asJson(scores));
            field(required("deck_modifiers"), asJson(ruleModifiers));
            field(required("revive_count"), reviveCount);
        }
    } own;
    DeckGridNextGoalData goal;
    int deckGridGameId = -1;
    bool isFree = false;

    template <class Fields> void fields(Fields& field)
    {
        field(required("deckgrid_game_id"), deckGridGameId);
        field(required("game"), own);
        field(required("next_goal"), goal);
        field("is_free", isFree);
    }
};

struct DeckGridFinishGameData {
    ServerObjectArray rewards;
    int finalScore = 0;
    int lastHightScore = 0; ///< the best before this game
    bool isBest = false, isGiveUp = false, isWon = false, showAd = false;
    std::optional<PiggyCurrent> piggy;

    template <class Fields> void fields(Fields& field)
    {
        field("rewards", rewards);
        field(required("final_score"), finalScore);
        field(required("last_high_score"), lastHightScore);
        field(required("is_best"), isBest);
        field(required("is_surrender"), isGiveUp);
        field(required("is_won"), isWon);
        field(required("show_ad"), showAd);
        field("piggy_current", piggy);
    }
};

struct DeckGridRoundPlayed {
    bool finished = false, zeroPlayed = false, tournamentFinished = false, sameNextGoal = false;
    ServerObjectMap round;
    DeckGridFinishGameData finish; ///< if it is `finished`
    std::optional<DeckGridNextGoalData> nextGoal;

    template <class Fields> void fields(Fields& field)
    {
        field("round", round);
        field("finished", finished);
        field("zero_played", zeroPlayed);
        if (finished) field(required("finish_result"), finish);
        field("tournament_finished", tournamentFinished);
        field("next_goal", nextGoal);
        field("same_next_goal", sameNextGoal);
    }
};

struct DeckGridExit {
    DeckGridFinishGameData finish;

    template <class Fields> void fields(Fields& field) { field(required("finish_result"), finish); }
};

/**
 * What can be asked of the server's deck grid, beside the dice. A game's end is booked when its reply comes. Every refusal
 * but that of the start restarts the game.
 */
class DeckGridRequestHandler {
public:
    /** A card, and what it has earned without combos. */
    struct Play {
        int deckIndex, index, score;
        int currentOppScore;
    };

    explicit DeckGridRequestHandler(Game& game)
        : m_game(game)
    {
    }

    static CommandTerms diceTerms(); ///< see `ServerRolledGame`

    // Without a tournament it is the free game
    Outcome<Answer<DeckGridStart>> playMatch(std::optional<int> tournamentId, const Price& price);
    Outcome<Answer<DeckGridRoundPlayed>> playRound(int userGameId, const Play& play);
    Outcome<Answer<>> revive(int gems);
    Outcome<Answer<DeckGridExit>> exitGame(bool isSurrender);

    // The protocol's form for dice that the device rolls, which no screen plays
    Outcome<Answer<RoundDataSync>> syncRoundData(const RoundData& roundData);
    Outcome<Answer<DeckGridRoundPlayed>> roundPlayed(const Play& play, const QString& roll);
    Outcome<Answer<>> extraRoll(std::optional<int> tournamentId);
    Outcome<Answer<>> restartRound(std::optional<int> tournamentId);

private:
    Game& m_game;
};
