#pragma once

#include "data/lookup.h"
#include "link/home_data.h"
#include "match/free_games.h"
#include "match/game_state_manager.h"
#include "match/match.h"
#include "tournaments/tournament_games.h"
#include "tournaments/tournaments_manager.h"

/**
 * The boards of one kind of solo game that the login has told of, and the way into their games.
 *
 * A `Definition` has an `id`, a `gameDataId`, a `tournamentId`, an `entrancePrice` in tickets and a `freeEntranceTime` in
 * seconds.
 */
template <class Definition> class SoloGameManager : public Component {
public:
    using Component::Component;

    /** Lets the tournaments of that type, and the list of free games, lead here. */
    void offerAs(GameType type)
    {
        auto& tournaments = the<TournamentGames>();
        tournaments.addPrice(type, [this](const TournamentData& it) -> std::optional<EntrancePrice> {
            const auto definition = findBy(m_games, &Definition::tournamentId, it.id);
            if (!definition) return {};
            return EntrancePrice { .tickets = definition->entrancePrice, .freePeriod = definition->freeEntranceTime };
        });
        tournaments.addStart(type, [this](int tournamentId, const Price& price) { enter(tournamentId, price); });
        the<FreeGames>().add(
            type, { .gameDataIds = [this] { return freeGameDataIds(); }, .play = [this] { enter(std::nullopt); } });
    }

    /** The server goes on with the unfinished game, or begins one. Without a tournament it is the free game. */
    void enter(std::optional<int> tournamentId, const Price& price = {})
    {
        the<TournamentGames>().currentTournamentId = tournamentId;
        the<GameStateManager>().enter([this, tournamentId, price] { return playMatch(tournamentId, price); });
    }

    /** Asks anew for the game on the screen. */
    void refresh(std::optional<int> tournamentId)
    {
        the<GameStateManager>().refresh([this, tournamentId] { return playMatch(tournamentId, {}); });
    }

protected:
    /** Asks for the game, and ends with `show` or `leave`. */
    virtual Routine playMatch(std::optional<int> tournamentId, Price price) = 0;

    void show(const std::shared_ptr<BaseUserGame>& match, const Price& price)
    {
        the<TournamentGames>().startAnswered(true);
        the<Match>().show(match);
        if (!price.amounts.empty()) the<HomeData>().request(); // another device may have opened it, and paid
    }

    /** No game could be opened. */
    void leave(const RequestEnd& start)
    {
        the<TournamentGames>().startAnswered(false);
        the<TournamentGames>().currentTournamentId.reset(); // no leaderboard greets the player
        if (start.error == RequestEnd::tooDear) {
            the<GameStateManager>().leaveForTheMenu();
            return;
        }
        const bool isOff = start.error == "free_game_is_not_active";
        the<GameStateManager>().leaveWith(isOff ? start.error : TournamentsManager::reasonOf(start.error), !start.lost());
    }

    /** Those of tournaments that aren't for this player, as one whose prizes are sent by post, are left out. */
    void setGames(std::vector<Definition> games, const char* kind)
    {
        std::erase_if(games, [this, kind](const Definition& game) {
            const bool isKnown = the<TournamentsManager>().getTournamentControllerById(game.tournamentId);
            if (!isKnown) qInfo("tournament not found for %s game with id %d", kind, game.id);
            return !isKnown;
        });
        m_games = std::move(games);
    }

    std::optional<Definition> definitionOf(int id, bool isFree) const
    {
        return findBy(isFree ? m_freeGames : m_games, &Definition::id, id);
    }

    std::vector<Definition> m_games, m_freeGames;

private:
    std::vector<int> freeGameDataIds() const
    {
        std::vector<int> ids;
        std::ranges::transform(m_freeGames, std::back_inserter(ids), &Definition::gameDataId);
        return ids;
    }
};
