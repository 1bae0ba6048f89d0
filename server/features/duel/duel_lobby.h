#pragma once

#include "server/hubs/duels/duel_houses.h"

#include <map>

class Server;

/** Who waits for a rival at which table, or for the answer of the last one. Nothing is charged before there is one. */
class DuelLobby {
public:
    explicit DuelLobby(Server& server)
        : m_server(server)
    {
    }

    ServerObjectMap matchMake(int player, const ServerObjectMap& request);
    ServerObjectMap cancel(int player);
    void forget(int player); ///< who has left both the search and the last result
    /** The rival still looks at the result of their duel. */
    bool canAskForRevenge(int player, int rival) const;

private:
    struct Search {
        DuelTable table;
        DuelHouse house;
        int number; ///< tells it from the same player's next one
        qint64 until; ///< by then the game has given up
        int rival; ///< who alone will do, for revenge; -1: anybody

        bool accepts(int player) const { return rival < 0 || rival == player; }
    };

    QString refusalFor(int player, const Search& search) const;
    bool isHere(int player) const;
    ServerObjectMap askForRevenge(int player, const Search& wish);
    void answerAsScripted(int player, int number);
    void turnDown(int player);
    void seatScriptedRival(int player, int number);
    void seat(int player, int rival);

    Server& m_server;
    std::map<int, Search> m_searches; ///< by player
    int m_lastNumber = 0;
};
