#pragma once

#include "server/core/player_record.h"

/**
 * The simulated tournament of a new user's first game, for those who signed up under --new-onboarding. Its rivals are made
 * up, each a little behind the player, so whoever plays it comes first. The prize ladder has its game.
 */
class FakeTournament {
public:
    static constexpr int id = -1; ///< as requests call it
    static constexpr int gameDataId = 120;
    /** On its leaderboard: the first of the scripted players. Its game has others, as nobody should have two scores. */
    static constexpr int rivals = 9;

    explicit FakeTournament(const PlayerRecord& player)
        : m_player(player)
    {
    }

    /** At the sign-up. For all others it is over from the first. */
    void offer(bool isOffered);
    bool wasOffered() const; ///< the player is led by the new-user onboarding, or was
    bool isOver() const { return state() == Over; }

    /** Empty, or why the game can't begin. */
    [[nodiscard]] QString enter();
    void finish(int score);
    ServerObjectMap leaderboard() const; ///< see `TournamentField::leaderboardFor`
    /** Grants the first prize, once. False when it isn't due. */
    [[nodiscard]] bool claim();

private:
    enum State { Due, Playing, Played, Over }; ///< the game reads these numbers
    State state() const;
    void setState(State state);

    PlayerRecord m_player;
};
