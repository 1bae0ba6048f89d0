#pragma once

#include "server/hubs/duels/duel_houses.h"

#include <map>

class Server;

/** Who waits for a rival at which table. Nothing is charged before there is one. */
class DuelLobby {
public:
    explicit DuelLobby(Server& server)
        : m_server(server)
    {
    }

    ServerObjectMap matchMake(int player, const ServerObjectMap& request);
    ServerObjectMap cancel(int player);
    void forget(int player) { m_searches.erase(player); }

private:
    struct Search {
        DuelTable table;
        DuelHouse house;
        int number; ///< tells it from the same player's next one
        qint64 until; ///< by then the game has given up
    };

    QString refusalFor(int player, const Search& search) const;
    bool isHere(int player) const;
    void seatScriptedRival(int player, int number);
    void seat(int player, int rival);

    Server& m_server;
    std::map<int, Search> m_searches; ///< by player
    int m_lastNumber = 0;
};
