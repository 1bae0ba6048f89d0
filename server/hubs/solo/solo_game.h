#pragma once

#include "rules/round.h"
#include "server/core/events.h"

class PlayerRecord;
class Server;
class Sheet;
struct ServerTournament;

/** What every game has that is played alone with the server's dice, in a tournament or free. */
struct ServerSoloGame {
    static constexpr int noTournament = -1;
    static constexpr int fakeTournament = -2; ///< requests call it -1

    int id = -1;
    int tournamentId = noTournament;
    int gameDataId = -1;
    qint64 created = 0, lastPlayed = 0;
    Round round;
    bool isOver = false; ///< it has had its `end`, and isn't kept

    bool isFree() const { return tournamentId == noTournament; }
    bool isFake() const { return tournamentId == fakeTournament; } ///< a new user's first one
    bool stillCounts(Server& server) const; ///< its tournament, if it has one, is running
    void setTournament(int askedFor);
    ServerObjectMap card() const; ///< in the list of unfinished games

    /** Takes the entrance for a new game in `tournamentId`. Empty, or why it is refused. */
    [[nodiscard]] QString enter(PlayerRecord& player, GameKind kind, const ServerObjectMap& request);
    /** Its record for the player, with what other features say of its cells. */
    ServerObjectMap shown(const PlayerRecord& player, const Sheet& sheet, const ServerObjectMap& record) const;

    // A reply of this family has an error only when something is wrong
    ServerObjectMap roll(PlayerRecord& player, const ServerObjectMap& request);
    ServerObjectMap extraRoll(PlayerRecord& player, const ServerObjectMap& request);
    ServerObjectMap resetRound(PlayerRecord& player, const ServerObjectMap& request);

    /**
     * The score counts, also of a game that was given up. Only one that was played out earns something. Gives
     * "final_score", "is_best", "last_high_score", "rewards", "show_ad", and what other features add.
     */
    ServerObjectMap end(PlayerRecord& player, GameKind kind, const Sheet& sheet, int target, bool playedOut);

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("tournament_id", tournamentId);
        field("game_data_id", gameDataId);
        field("created", created);
        field("last_played", lastPlayed);
        field("round", round);
    }
};

/** Under which a kind's record of a tournament is listed. It isn't the tournament's own id. */
int soloEntryIdOf(int tournamentId);
/** A kind's record in the login, but for its board. */
ServerObjectMap soloEntryOf(const ServerTournament& tournament);
ServerObjectMap freeSoloEntry(int id, int gameDataId);
