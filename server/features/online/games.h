#pragma once

#include "game_store.h"
#include "server/core/events.h"

class Server;

/**
 * The online games of a server: who meets whom, whose turn it is, how a game ends.
 *
 * Everything is in the server's file, so one of these is made whenever it is needed. Where nobody else is on turn, a
 * scripted player plays after a second or two. People are told of their opponents' moves with a push.
 */
class Games {
public:
    explicit Games(Server& server);

    /** Once for each server: whoever was to play when it stopped, does it now. */
    void start();

    /** A player's games, as replies bring them. */
    ServerObjectArray running(int player) const;
    /** One of them, as its player sees it. */
    ServerObjectMap gameDetail(const OnlineGame& game, int player) const;

    /** One in which the player can take a turn at once: that of somebody who waits for an opponent, or a new one. */
    OnlineGame findMatch(int player, int boosterId);
    OnlineGame begin(NormalGameType type, int player, int opponent, int boosterId = -1);
    void begin(const ScriptedChallenge& challenge);
    void play(OnlineGame& game, int player, int ruleIndex);
    ServerObjectMap score(const OnlineGame& game, int player) const;
    /** How a game that is over has ended, and what it has earned. The player gets that now, and won't see the game again. */
    ServerObjectMap end(OnlineGame& game, int player);

private:
    int scriptedRivalOf(int player) const;
    void passTurn(const OnlineGame& game);
    GameFinished tellEnd(const OnlineGame& game, int player);
    void answer(int gameId);

    Server& m_server;
    GameStore m_store;
};
