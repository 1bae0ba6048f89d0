#pragma once

#include "server/core/events.h"
#include "server/core/player_record.h"
#include "server/core/server_sheet.h"

/** A level's match. The device rolls, so nothing is known of a turn until it is played. */
struct ServerLevelGame {
    int id = -1; ///< never the same twice: devices keep a turn under it for good
    int level = 0;
    qint64 lastPlayed = 0;
    ServerSheet side, master; ///< the master's `player` is its number
    QString lastRoll; ///< the master's: "8;22333"

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("level", level);
        field("last_played", lastPlayed);
        field("side", side);
        field("master", master);
        field("last_roll", lastRoll);
    }
};

/** Where a player stands on a course. A game's end only sets the direction: the move is made when the map shows it. */
struct CourseStanding {
    static constexpr auto key = "course";

    int level = 0; ///< how many are passed
    int highest = 0;
    int direction = 0;
    qint64 played = 0; ///< when the last game began
    std::optional<ServerLevelGame> game;

    template <class Fields> void fields(Fields& field)
    {
        field("level", level);
        field("highest", highest);
        field("direction", direction);
        field("played", played);
        field("game", game);
    }
};

/** What one level is played on and against. */
struct CourseLevel {
    GameBoard board;
    RuleModifiers modifiers {};
    int target = 0; ///< to be reached, where there is no master
    int master = -1;
    double care = 0; ///< the master's, see `Strategy`
    ServerRewards rewards {}; ///< of a win, beside those of the game's definition
};

/** A row of levels, played one after the other. Its feature says what they are and where a game's end leads. */
struct LevelCourse {
    int tournamentId;
    GameKind kind;
    QString name; ///< as keys begin: "prize_road"
    QString homeKey; ///< "prizeRoad"; its tickets are called like that, too
    int levelCount;
    std::function<CourseLevel(int level)> level;
    /** Makes the move that the standing's direction asks for, grants its prize, and gives what the map is told of that. */
    std::function<ServerObjectMap(PlayerRecord&, CourseStanding&)> move;
    ServerObjectMap onTheMap {}; ///< further keys of "GetTournament"

    QString ticket() const { return homeKey + "Ticket"; }
};

/** Answers for it on the handler "Tournament", in the home data and in the list of games. */
void addCourse(Server& server, const LevelCourse& course);

/** "GetTournament" for one of the "tournaments" that is no course. */
void addTournamentScreen(Server& server, int tournamentId, std::function<ServerObjectMap(PlayerRecord&)> reply);

/** The modifiers of one of the layouts in boards.json; none for an empty name. */
RuleModifiers layoutNamed(const QString& name);
