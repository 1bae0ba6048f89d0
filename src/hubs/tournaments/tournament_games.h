#pragma once

#include "engine/component.h"
#include "purchases/shop.h"
#include "tournament_controller.h"

/**
 * The way into a tournament. It knows no kind of game: each says in its install function what it costs, where its
 * leaderboard is and how it starts.
 *
 *     games.addPrice(GameType::Physical, [&ladders](int tournamentId) { return ladders.entranceOf(tournamentId); });
 *     games.addLeaderboard(GameType::Physical, [&game](int tournamentId) { Ranking::show(game, tournamentId); });
 *     games.addStart(GameType::Physical, [&ladders](int tournamentId) { ladders.enter(tournamentId); });
 */
class TournamentGames : public Component {
    Q_OBJECT

public:
    using PriceOf = std::function<std::optional<int>(int tournamentId)>;
    using Action = std::function<void(int tournamentId)>;

    using Component::Component;

    void addPrice(GameType type, PriceOf tickets);
    void addLeaderboard(GameType type, Action open);
    void addStart(GameType type, Action start);

    std::optional<int> priceOf(const TournamentController& tournament) const;
    /** The source tells analytics who asks. */
    void openTournamentLeaderBoard(int tournamentId, const QString& source = {});

    /**
     * A new game: checks the level, takes the tickets unless the entrance is free or a golden ticket pays, and starts.
     * False when it doesn't; the player has then been told why, and is offered the shop for want of tickets.
     * Analytics books the tickets under `item`, if that is given.
     */
    bool playGame(const TournamentController& tournament, ShopItemType shopSection = ShopItemType::Tournament_Ticket,
        const QString& item = {});
    /** Asked for a tournament that is only for holders of the premium pass. It makes the others an offer. */
    std::function<bool()> canPlayBattlePassExclusiveTournament = [] { return false; };
    bool checkRequiredLevel(const TournamentController& tournament);
    /** Without check or fee, as to continue. Back in the menu, the tournament's leaderboard opens. */
    void startTournamentMatch(int tournamentId);
    /** The server uses a free entrance up whenever it is asked for a game, also for one that goes on. */
    void useFreeEntrance(int tournamentId);
    Routine offerTickets(ShopItemType shopSection = ShopItemType::Tournament_Ticket);

    /** The one that is being played. A start that fails resets it, so that no leaderboard greets the player. */
    std::optional<int> currentTournamentId;
    Routine showLeaderboardOnReturn();

signals:
    /** The player takes the prize of the simulated tournament. */
    void fakePrizeWanted();

private:
    void run(const std::map<GameType, Action>& actions, int tournamentId);

    std::map<GameType, PriceOf> m_prices;
    std::map<GameType, Action> m_leaderboards, m_starts;
};
