#pragma once

#include "tournament_schedule.h"

class PlayerRecord;

/**
 * The players of one tournament: who may enter, what they have scored, what they win.
 *
 *     TournamentField field(server, *TournamentSchedule(server).find(id));
 *     if (const QString refusal = field.enter(player); !refusal.isEmpty()) return refuse(refusal);
 *     …
 *     field.addScore(player, score);
 *
 * Scripted players take part in all, and their scores grow with the time. At the end the prizes become waiting rewards.
 */
class TournamentField {
public:
    struct Standing {
        int player;
        int score;
    };

    TournamentField(Server& server, const ServerTournament& tournament);

    /**
     * Takes the free entrance if one is due; else nothing from a golden ticket's holder; else the tickets. Empty, or why
     * not: "tournament_is_not_running", "low_level", "not_enough_ticket".
     */
    [[nodiscard]] QString enter(int player);
    qint64 lastFreePlay(int player) const;
    bool hasUnfinishedGame(PlayerRecord player) const;

    /** Adds a game's score, or keeps the best, as the series says. Once the tournament is over it changes nothing. */
    void addScore(int player, int score);
    void dropScore(int player);
    std::optional<int> scoreOf(int player) const; ///< none before the first game
    std::vector<Standing> standings() const; ///< the best first
    /** As replies bring it: "user_joined_tournament" and "ranks". */
    ServerObjectMap leaderboardFor(int player) const;

    bool prizeWaitsFor(int player) const;

    /** At every start: plans the end of all tournaments in which somebody waits for it. */
    static void planEnds(Server& server);
    /** What a rank wins begins to wait. Only a kind that ranks its players by itself needs to call this. */
    void givePrize(int player, int rank, std::optional<int> groupRank = {});

private:
    bool useFreeEntrance(int player); ///< if one is due
    int scriptedScore(int player, double care) const;
    void planEnd() const;
    void givePrizes();

    Server& m_server;
    const ServerTournament m_tournament;
    const QString m_name; ///< of its records
};
