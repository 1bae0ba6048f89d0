#pragma once

#include "board_match.h"

#include <deque>

class Server;
struct ServerTournament;

/**
 * Runs the matches: seats people, lets the scripted rivals roll, tells who has moved, and gives the prizes.
 *
 * Rivals roll now and then while nobody looks, and answer a person's visits and rolls within seconds.
 */
class BoardHost {
public:
    explicit BoardHost(Server& server)
        : m_server(server)
    {
    }

    ServerObjectMap playMatch(int player, int tournamentId);
    ServerObjectMap roll(int player, int tournamentId);
    ServerObjectMap leaderboard(int player, int tournamentId);
    void planEnds(); ///< at every start

    std::deque<int> loadedDice; ///< a test's: people throw these first
    bool rivalsRest = false; ///< a test's, too

private:
    std::optional<ServerTournament> running(int tournamentId) const;
    BoardMatch& seat(BoardMatches& all, int player, const ServerTournament& tournament);
    void addRival(BoardMatch& match);
    void rollFor(BoardMatch& match, BoardSeat& rival, qint64 moment);
    void catchUp(BoardMatch& match);
    void planRoll(int matchId, int rival);
    void planLatecomer(int matchId);
    void later(int seconds, int matchId, std::function<void(BoardMatch&)> change);
    void settle(int matchId);
    void tellOthers(const BoardMatch& match, const BoardSeat& moved);
    ServerObjectMap told(const BoardMatch& match, const std::vector<BoardSeat>& seats, const QString& profilesKey) const;
    int die();

    Server& m_server;
};
