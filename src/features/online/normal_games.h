#pragma once

#include "rules/normal_game.h"
#include "rules/round.h"

class Game;

struct NormalGamesManager {
    std::vector<NormalGameData> games;

    std::optional<NormalGameData> get(NormalGameType type) const;

    template <class Fields> void fields(Fields& field) { field(required("games"), goodOnes(games)); }
};

/** A game between two players as the player sees it, at the moment when the server told of it. */
struct UserNormalGame {
    int id = -1;
    NormalGameType gameType = NormalGameType::Normal;
    bool firstUser = false; ///< whether the player began
    int opponentId = -1; ///< -1 as long as the server looks for one
    std::vector<int> myScores; ///< by rule index; -1 is a category that hasn't been played
    std::vector<int> opponentScores; ///< as long as the player's
    int lastRulePlayed = -1; ///< by the opponent
    QString lastRoll; ///< the opponent's five dice: "33516"
    qint64 lastPlayed = 0; ///< in Unix milliseconds
    qint64 timePassed = 0; ///< seconds since the last move
    qint64 timeLeft = 0; ///< seconds until it expires
    bool expired = false;
    int expiredViewer = -1; ///< a player who has already seen that the game has expired
    int playerScoreBooster = -1; ///< ids of the premier league's boosters
    int opponentScoreBooster = -1;
    GameTurn gameTurn = GameTurn::PreMatch;
    std::optional<Round> currentRound;
    std::vector<int> currencyRuleIndexes;

    bool isMyTurn() const { return gameTurn == GameTurn::Started || gameTurn == GameTurn::Mine; }
    bool isFinished() const { return gameTurn == GameTurn::Finished; }

    /** Nothing when the record is broken or of a kind that has no definition: `map.error()` tells. */
    static std::optional<UserNormalGame> newFrom(Game& game, const ServerObjectMap& map);
};
