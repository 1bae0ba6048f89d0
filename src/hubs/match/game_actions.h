#pragma once

#include "engine/component.h"

#include "data/normal_games.h"
#include "data/reward_data.h"
#include "data/user_profile_data.h"

/** Where a match stands after a play, or how it has ended. */
struct RoundPlayed {
    bool finished = false;
    int score = 0;
    int opponentScore = 0;
    QString result {}; ///< "win", "lose" or "draw", when it is finished
    std::vector<RewardData> rewards {};
    std::optional<Round> nextRound {};
};

/**
 * What the game asks of the server in online games, and what the server answers.
 *
 * It turns replies into records and signals, and knows no screen. A refusal that nobody can do anything about starts the
 * game again; the others are told on. Replies to rolls and plays don't say which match they belong to, but they come in
 * order: whoever has been told of a match hears only of that one.
 */
class GameActions : public Component {
    Q_OBJECT

public:
    explicit GameActions(Game& game);

    void findMatch();
    void resumeGame(int id);
    /** A game with a player of one's choice. Refusals are told to the player. */
    void challenge(int friendId);

    /** Dice are held by a mask with one bit for each. */
    void rollDice(int gameId, int heldDice);
    void extraRollDice(int gameId, int heldDice);
    void resetRound(int gameId);
    void playRound(int gameId, int ruleIndex, int score);

    void finishGame(int id); ///< the player sees the end of a finished game
    void viewExpired(int id);

signals:
    /** The match that was asked for last. The opponent's id is -1 as long as the server looks for one. */
    void gameReceived(const UserNormalGame& game, const UserProfileData& opponent);
    void challengeCreated(int gameId);
    void roundReceived(const Round& round); ///< after a roll or a reset
    void rollRefused(const QString& error);
    void roundPlayed(const RoundPlayed& played); ///< also for a game that was finished before
    void playRefused();
    void expiredViewed(const RoundPlayed& end);

private:
    using Reply = ServerObjectMap;

    void on(const QString& command, const QString& errorPrefix, const std::function<void(const Reply&)>& accepted);
    void receiveGame(const Reply& reply, bool isNew);
    void receiveRound(const QString& command, const Reply& reply);
    void receivePlay(const Reply& reply);
    void receiveChallenge(const Reply& reply);
    void send(const QString& command, const ServerObjectMap& request);
    ServerObjectMap request() const;
    void report(const QString& event);

    static constexpr int newGame = -1;
    int m_awaited = newGame; ///< the match that was asked for last
};
