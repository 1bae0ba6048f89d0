#pragma once

#include "link/command.h"
#include "link/request_handler.h"
#include "snake_records.h"

/**
 * The board event's side of the server's "SnakeAndLadder", and the players of the present match.
 *
 * Any reply may hold "no_active_tournament" in place of what was asked for, and one of the match "game_finished".
 */
class SnakeAndLadderRequestHandler : public RequestHandler {
    Q_OBJECT

public:
    struct MatchReply {
        std::optional<Snakes::PlayMatchResponse> playMatch;

        template <class Fields> void fields(Fields& field) { field("play_match", playMatch); }
    };

    struct RollReply {
        std::optional<Snakes::RollResponse> firstRoll, secondRoll;

        std::optional<Snakes::Rolls> rolls() const; ///< none unless both are there, and show faces that dice have

        template <class Fields> void fields(Fields& field)
        {
            field("first_roll", firstRoll);
            field("second_roll", secondRoll);
        }
    };

    struct LeaderboardReply {
        std::optional<Snakes::LeaderboardResponse> leaderboard;

        std::vector<Snakes::GameUser> rows() const; ///< the best first

        template <class Fields> void fields(Fields& field) { field("leaderboard", leaderboard); }
    };

    explicit SnakeAndLadderRequestHandler(Game& game);

    Outcome<Answer<MatchReply>> startMatch();
    Outcome<Answer<RollReply>> roll(const Price& price);
    Outcome<Answer<LeaderboardReply>> getLeaderboard(int tournamentId);

    /** In the order in which they came. A player's place in it is their slot, which gives them their colour. */
    const std::vector<Snakes::GameUser>& allUsers() const { return m_allUsers; }
    int slotOf(int userId) const; ///< -1 for a stranger
    Snakes::UserSnakeAndLadder* self(); ///< null while there is no match

signals:
    void rivalStateUpdated();

private:
    static void bookMatch(Game& game, const MatchReply& reply, const ServerObjectMap&);
    static void bookRoll(Game& game, const RollReply& reply, const ServerObjectMap&);
    void onRivalState(const ServerObjectMap& push);
    void take(const Snakes::UserSnakeAndLadder& user, const UserProfileData* profile);

    std::vector<Snakes::GameUser> m_allUsers;
};
