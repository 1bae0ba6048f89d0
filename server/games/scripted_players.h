#pragma once

#include <QtGlobal>

class Store;

/** Somebody who is always there to play with. To others it looks like any player: it has an account, without a login. */
struct ScriptedPlayer {
    int id; ///< above 50: the game takes lower ones for teachers
    const char* name;
    const char* avatar; ///< its part numbers
    int diceCover;
    int exp;
    double care; ///< how well it plays, see `Strategy`

    static const ScriptedPlayer* find(int id); ///< null for people
    static const ScriptedPlayer& any();
    /** Gives them their accounts, in a file that doesn't know them. */
    static void enrol(Store& store, qint64 now);
};
