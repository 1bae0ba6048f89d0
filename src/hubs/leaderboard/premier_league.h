#pragma once

#include "link/command.h"
#include "rewards/booster_card.h"
#include "tournaments/tournaments_manager.h"

/**
 * Where the premier league and the online game meet: the league's screen enters the player with a booster, and the next
 * new game takes it along.
 */
class PremierLeague : public Component {
    Q_OBJECT

public:
    /** Opens the league's screen wherever the player is. */
    static constexpr char route[] = "League";

    using Component::Component;

    TournamentController* tournamentController() const; ///< null while there is no league
    bool canJoin() const;
    bool hasBooster() const;
    /** Of the league that is running. */
    std::optional<LeaderboardBoosterData> getScoreBoosterById(int id) const;
    BoosterCard cardOf(int boosterId) const;
    static BoosterCard cardOf(const LeaderboardBoosterData& booster);

    // ---- a new game

    /** The next new game takes the booster along, and costs the tickets and the booster's gems. */
    void enter(const std::optional<LeaderboardBoosterData>& booster, int tickets);
    /** No game comes of it. Harmless at any other time. */
    void newGameStartCancel();
    /** What the request that opens the game takes for the league. */
    Price price() const;
    /** The game is on its way: the id of its booster, or -1. Nothing of the entry is left for a later one. */
    int startNewGame();

    /** For analytics, of a game with a booster: "StartGame" or "FinishedGame". */
    void report(int boosterId, const QString& moment) const;

private:
    std::optional<LeaderboardBoosterData> m_booster;
    int m_tickets = 0;
};
