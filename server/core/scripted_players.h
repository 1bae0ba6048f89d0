#pragma once

#include <QString>
#include <vector>

class QRandomGenerator;
class Server;

/**
 * Somebody who is always there to play with, or to fill a ranking. To others it looks like any player: it has an account
 * without a login, so `server.record(id)` has its profile and keeps what it earns.
 */
struct ScriptedPlayer {
    int id; ///< above 50: the game takes lower ones for teachers
    QString name;
    QString avatar; ///< its part numbers
    int diceCover;
    int exp; ///< what it begins with
    double care; ///< how well it plays, see `Strategy`

    static const std::vector<ScriptedPlayer>& all();
    static const ScriptedPlayer* find(int id); ///< null for people
    static const ScriptedPlayer& any(QRandomGenerator& random);
    /** All of them. First come those who are about as far as a player with this experience, and so play about as well. */
    static std::vector<int> nearest(int exp);
    static constexpr int peers = 12; ///< so many of these are fair opponents
    /** Gives them their accounts, in a file that doesn't know them. */
    static void enrol(Server& server);
};
