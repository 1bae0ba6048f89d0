#pragma once

#include "engine/component.h"
#include "entrance.h"
#include "purchases/shop.h"
#include "tournament_controller.h"

struct Price;

/**
 * The way into a tournament. It knows no kind of game: each says in its install function what it costs, where its
 * leaderboard is and how it starts.
 *
 *     games.addPrice(GameType::Physical, [&ladders](const TournamentData& it) { return ladders.priceIn(it.id); });
 *     games.addLeaderboard(GameType::Physical, [&game](int tournamentId) { Ranking::show(game, tournamentId); });
 *     games.addStart(GameType::Physical, [&ladders](int id, const Price& price) { ladders.enter(id, price); });
 */
class TournamentGames : public Component {
    Q_OBJECT

public:
    /** None: it has no game there. */
    using PriceIn = std::function<std::optional<EntrancePrice>(const TournamentData& tournament)>;
    using Action = std::function<void(int tournamentId)>;
    /** The request that opens the game takes the price. To continue one costs nothing. */
    using Start = std::function<void(int tournamentId, const Price& price)>;

    using Component::Component;

    void addPrice(GameType type, PriceIn price);
    void addLeaderboard(GameType type, Action open);
    void addStart(GameType type, Start start);

    /** Without a price where there is no such tournament, or no game for it. */
    Entrance entranceOf(int tournamentId) const;
    void openTournamentLeaderBoard(int tournamentId);

    /**
     * Whether clan, level, pass and tickets allow a new game. If not, the player has been told why, and for want of tickets
     * is offered the shop.
     */
    bool admits(const TournamentController& tournament, ShopItemType shopSection = ShopItemType::Tournament_Ticket);
    /** Starts a new game, if it `admits` the player. Analytics books the tickets under `item`, if given. */
    bool playGame(const TournamentController& tournament, ShopItemType shopSection = ShopItemType::Tournament_Ticket,
        const QString& item = {});
    /** "Not enough tickets. To the shop?" */
    Routine offerTickets(ShopItemType shopSection = ShopItemType::Tournament_Ticket);
    /** Asked for a tournament that is only for holders of the premium pass. It makes the others an offer. */
    std::function<bool()> canPlayBattlePassExclusiveTournament = [] { return false; };
    /** Without check or fee, as to continue. Back in the menu, the tournament's leaderboard opens. */
    void startTournamentMatch(int tournamentId);
    /**
     * For the kind of game, once it knows what has come of a start. With an open game a free entrance counts as used up,
     * and the server is asked whether it is: another device may have opened the game, and no reply tells.
     */
    void startAnswered(bool isOpen);

    /** What was played last, the league after an online match: its leaderboard greets the player in the menu. */
    std::optional<int> currentTournamentId;
    void showLeaderboardOnReturn();

signals:
    /** The player takes the prize of the simulated tournament. */
    void fakePrizeWanted();

private:
    void begin(int tournamentId, const Price& price, bool usesFreeEntrance);
    void run(const auto& actions, int tournamentId, const auto&... terms);

    std::map<GameType, PriceIn> m_prices;
    std::map<GameType, Action> m_leaderboards;
    std::map<GameType, Start> m_starts;
    bool m_usesFreeEntrance = false; ///< the start that is under way
};
