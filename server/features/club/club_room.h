#pragma once

#include "server/core/events.h"
#include "server/hubs/chat/said.h"

#include <set>

/** The one club. Who is in it lasts as long as their sessions; what was said lately and who is banned is kept. */
class ClubRoom {
public:
    explicit ClubRoom(Server& server)
        : m_server(server)
    {
    }

    /** When a server goes on where another one ended, the sessions go on, too. */
    void reopen();

    ServerObjectArray members() const;
    /** Each gives the reply. */
    ServerObjectMap join(int player);
    ServerObjectMap send(const Said& said);
    void leave(int player, const QString& reason);
    /** The third who reports a player has them kicked out. */
    void report(int reporter, int player);
    void showAnew(const LooksChanged& change) const;

private:
    void say(const Said& said);
    void tellAll(const QString& name, const ServerObjectMap& push) const;
    void lookAround();
    void keepPeople() const;
    void letRegularSay(int listener, const QString& kind);

    Server& m_server;
    std::set<int> m_people;
    bool m_isLooking = false;
};
