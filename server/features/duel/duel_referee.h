#pragma once

#include "duel.h"

class Server;

/** Runs one duel: the rolls that are drawn ahead, the clock, the scripted rival and the end. It lives for one request or
 * job. */
class DuelReferee {
public:
    /** `paid` is what comes back after a draw, by player. */
    static void begin(
        Server& server, const DuelTable& table, int first, int second, const std::map<int, ServerRewards>& paid = {});
    static std::optional<DuelReferee> of(Server& server, int player); ///< nothing when that player isn't in a duel
    static void resumeAll(Server& server); ///< at every start

    // What the player does. Each gives the reply
    ServerObjectMap roll(const ServerObjectMap& request);
    ServerObjectMap extraRoll(const ServerObjectMap& request);
    ServerObjectMap restartRound(const ServerObjectMap& request);
    ServerObjectMap playRound(const ServerObjectMap& request);
    ServerObjectMap giveUp(const ServerObjectMap& request);
    ServerObjectMap sendMessage(const ServerObjectMap& request);
    ServerObjectMap sendSticker(const ServerObjectMap& request);

private:
    /** A turn as it went; without dice it was missed. */
    struct Turn {
        int cell;
        QString dice {};
        std::vector<int> scattered {};
    };

    DuelReferee(Server& server, RunningDuel duel, int player);

    DuelSide& me() { return m_duel.side(m_player); }
    DuelSide& rival() { return m_duel.rivalOf(m_player); }
    bool isOnTurn() { return m_duel.onTurn().player == m_player; }
    int priceOf(const QString& help) const; ///< "extra_roll_price" or "restart_round_price"
    void keep();
    void push(int player, const QString& command, ServerObjectMap keys = {});
    void tellNextRoll(const DuelSide& side);
    void say(const QString& command, const ServerObjectMap& words, const ServerObjectMap& scriptedAnswer);

    void startClock();
    void planForThisTurn(qint64 moment, void (DuelReferee::*job)());
    void miss();
    void playScripted();
    Turn play(int cell, const QString& dice);
    void endTurn(const Turn& turn, qint64 nextBegins);
    ServerObjectMap account(const Turn& turn, int forPlayer);

    Server& m_server;
    RunningDuel m_duel;
    const int m_player;
};
