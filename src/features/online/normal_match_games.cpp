#include "normal_match_games.h"

#include "data/lookup.h"
#include "data/main_tutorial_manager.h"
#include "engine/after.h"
#include "game_actions.h"
#include "kit/route_manager.h"
#include "leaderboard/premier_league.h"
#include "link/user_request_handler.h"
#include "match/match.h"
#include "normal_user_game.h"
#include "user_normal_games.h"

static constexpr double showDelay = 2.5; // seconds: the opponent may be quick

NormalMatchGames::NormalMatchGames(Game& game)
    : Component(game)
{
    connect(&the<Match>(), &Match::gameChanged, this, &NormalMatchGames::hide);
    connect(&the<RunningGames>(), &RunningGames::changed, this, &NormalMatchGames::fillGamesList);
}

void NormalMatchGames::requestGamesList()
{
    m_wanted = true;
    fillGamesList(); // should no answer come in time
    the<UserRequestHandler>().getUserActiveGames();
    m_coming.stop();
    m_coming = after(*this, showDelay, [this] { show(!the<MainTutorialManager>().isRunning()); }); // who shows the way home
}

void NormalMatchGames::hide()
{
    m_wanted = false;
    m_coming.stop();
    show(false);
}

void NormalMatchGames::show(bool active)
{
    m_active = m_open = active;
    emit changed();
}

/** The home page's cards, but for the online games that have expired or wait for their opponents. */
void NormalMatchGames::fillGamesList()
{
    if (!m_wanted) return;
    const RunningGames& running = the<RunningGames>();
    m_items = running.cards(GameCardOrder::Ladder, GameCardOrder::FreeDeckGrid);
    const auto& online = the<UserNormalGames>().games();
    const auto* shown = the<Match>().showing<NormalUserGame>();
    for (const UserGameItem& card : running.cards(GameCardOrder::Online, GameCardOrder::Online)) {
        const bool isShown = shown && shown->id == card.id; // an old list knows nothing of its last move
        if (!isShown && !std::ranges::find(online, card.id, &UserNormalGame::id)->expired) m_items.push_back(card);
    }
    std::ranges::move(running.cards(GameCardOrder::DiceMaster, GameCardOrder::TargetScore), std::back_inserter(m_items));
    m_rows.assign(m_items);
}

void NormalMatchGames::onClickedGame(int index)
{
    if (const auto card = elementAt(m_items, index)) card->open(); // the list may have changed under the finger
}

void NormalMatchGames::onClickedNewGame()
{
    if (the<PremierLeague>().canJoin() && the<PremierLeague>().hasBooster())
        the<RouteManager>().open(PremierLeague::route); // to choose a booster first
    else
        the<GameActions>().newGame();
}

void NormalMatchGames::onClickedShowOrHide()
{
    m_open = !m_open;
    emit changed();
}
