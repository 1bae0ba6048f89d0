#pragma once

#include "server/hubs/tournaments/tournament_field.h"
#include "server_clan.h"

/**
 * The clans in their tournament, as they stand now. Its games are ordinary ones of the schedule: a clan's score is the sum
 * of its best members'. While there is none, or it hasn't begun, all scores are 0.
 */
class ClanContest {
public:
    using Standing = TournamentField::Standing;

    explicit ClanContest(Server& server); ///< the one that can be seen
    ClanContest(Server& server, const std::optional<ServerTournament>& tournament);

    const std::optional<ServerTournament>& tournament() const { return m_tournament; }

    std::vector<Standing> members(const ServerClan& clan) const; ///< all, the best first
    std::vector<Standing> topMembers(const ServerClan& clan) const;
    int scoreOf(const ServerClan& clan) const;
    /** It is running, and this member's score counts. */
    bool needs(const ServerClan& clan, int member) const;
    std::vector<ServerClan> ranking() const;
    int rankOf(const ServerClan& clan) const;

    ServerObjectMap told(const ServerClan& clan) const; ///< with its score
    ServerObjectArray told(const std::vector<Standing>& members) const;
    ServerObjectMap leaderboardFor(PlayerRecord& player) const;
    void givePrizes() const;

private:
    Server& m_server;
    const std::optional<ServerTournament> m_tournament;
    std::map<int, int> m_scores; ///< by player
};
