#pragma once

#include "server_reward.h"

// What features tell each other, with `server.tell(TurnPlayed { … })` and `server.on<TurnPlayed>([](TurnPlayed& turn) { …
// })`. Listeners run inside the request that tells, in no order to rely on. `player` is an account, a scripted player's too.

enum class GameKind { Online, Ladder, PrizeRoad, DiceWorld, DeckGrid, Duel, Board };

/** Somebody has signed up. */
struct AccountCreated {
    int player;
};

/** Somebody's game has started, and knows nothing of what it was doing before. */
struct LoggedIn {
    int player;
};

/** Somebody has entered this player's code, and got far enough to collect the gift for it. */
struct FriendBrought {
    int player;
};

/** For a share of "HomeData" that depends on what was asked. */
struct HomeDataAsked {
    int player;
    ServerObjectMap request;
    ServerObjectMap reply; ///< for the listeners to add to
};

/** Somebody's card is made, see `PlayerRecord::profile`. */
struct ProfileShown {
    int player;
    ServerObjectMap profile; ///< for the listeners to add to
};

/** What others see on somebody's card has changed. */
struct LooksChanged {
    enum What { Name, Avatar, PremiumPass };

    int player;
    What what;
};

/** A player asks for a game. */
struct GameBeginning {
    int player;
    GameKind kind;
    ServerObjectMap request;

    // For the listeners to fill
    QString refusal = {};
    int boosterId = -1; ///< stays with the game, and is told again at its end
};

/** A player's side of a game, for those who reward single cells. A free solo game tells none. */
struct PlayedSheet {
    int gameId = -1;
    std::vector<int> scores = {}; ///< below 0: not played
};

/** A game is sent to its player, new or resumed. */
struct SheetShown {
    int player;
    PlayedSheet sheet;

    // For the listeners to fill
    std::vector<int> currencyRules = {}; ///< the cells that carry the currency of the battle pass

    /** The record of the game with what the listeners have said, in the form that most kinds have. */
    ServerObjectMap addedTo(ServerObjectMap game);
};

struct TurnPlayed {
    int player;
    GameKind kind;
    int rule; ///< one of `Rules`
    int score;
    std::vector<int> dice;
};

/** Told once for each player of a game, when that player gets to see its end. */
struct GameFinished {
    int player;
    GameKind kind;
    QString result; ///< "win", "lose" or "draw"
    int score = 0;
    int opponent = -1;
    int opponentScore = 0;
    bool playedOut = true; ///< not left or expired
    int boosterId = -1;

    // For the listeners to add to
    ServerRewards rewards = {}; ///< whoever tells grants them afterwards
    ServerObjectMap reply = {}; ///< further keys of the reply, such as "battle_pass_reward"

    PlayedSheet sheet = {};
};

/** A scripted player begins an online game against a person, as people do with "NORMAL_Challenge". */
struct ScriptedChallenge {
    int challenger;
    int rival;
};

/** A player has scored in a tournament for the first time. */
struct TournamentJoined {
    int player;
    GameKind kind;
};

/** Also of rewards that are no holdings, such as "BattlePassCurrency": the feature that counts them listens to this. */
struct RewardGranted {
    int player;
    ServerReward reward;
};
