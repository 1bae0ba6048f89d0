/*
 * Tells whether the player has the level for the first snake and ladder tournament in the list,
 * and adds up tokens from won games until they are taken.
 */
#include "board_event.h"

#include "data/user_data.h"
#include "tournaments_manager.h"

BoardEvent::BoardEvent(Game& game)
    : m_game(game)
{
    connect(&game.the<TournamentsManager>(), &TournamentsManager::initialized, this, &BoardEvent::changed);
    connect(&game.the<UserData>(), &UserData::levelChanged, this, &BoardEvent::changed);
}

const TournamentController* BoardEvent::first() const
{
    for (const TournamentController* tournament : m_game.the<TournamentsManager>().getAllControllers())
        if (tournament->gameType() == GameType::SnakeAndLadder) return tournament;
    return nullptr;
}

bool BoardEvent::isReached() const
{
    return first() && first()->userLevelReached();
}

void BoardEvent::noteWin(int tournamentId)
{
    const TournamentController* played = m_game.the<TournamentsManager>().getTournamentControllerById(tournamentId);
    // Without a board event the tokens still count; only one whose level isn't reached keeps them
    // out. A negative amount adds 0.
    if (played && (!first() || isReached())) m_pendingToken += std::max(0, played->data().snakeAndLadderTokenAmount);
}
