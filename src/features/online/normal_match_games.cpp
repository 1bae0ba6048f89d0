#include "normal_match_games.h"

#include "data/profile_cache.h"
#include "data/user_game_data.h"
#include "engine/after.h"
#include "game_actions.h"
#include "kit/route_manager.h"
#include "leaderboard/premier_league.h"
#include "link/user_request_handler.h"
#include "match/match.h"
#include "user_normal_games.h"

static constexpr double showDelay = 2.5; // seconds: the opponent may be quick

NormalMatchGames::NormalMatchGames(Game& game)
    : Component(game)
{
    connect(&the<Match>(), &Match::gameChanged, this, &NormalMatchGames::hide);
    connect(&the<UserGameData>(), &UserGameData::changed, this, &NormalMatchGames::fillGamesList);
    connect(&the<ProfileCache>(), &ProfileCache::cached, this, &NormalMatchGames::changed);
}

void NormalMatchGames::requestGamesList()
{
    m_wanted = true;
    the<UserRequestHandler>().getUserActiveGames();
    m_coming.stop();
    m_coming = after(*this, showDelay, [this] { show(true); });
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

void NormalMatchGames::fillGamesList()
{
    if (!m_wanted) return;
    m_items.clear();
    m_levels = the<RunningGames>().cards(GameCardOrder::DiceMaster, GameCardOrder::TargetScore);
    for (const UserNormalGame& online : the<UserNormalGames>().games()) {
        const bool canView = online.isFinished() && online.firstUser;
        if (online.expired || !(online.isMyTurn() || canView)) continue;
        m_items.push_back(online);
        const bool isKnown = online.opponentId == -1 || opponentOf(online);
        if (!isKnown) the<UserRequestHandler>().getOpponentDetails(online.opponentId, online.id);
    }
    emit changed();
}

std::optional<UserProfileData> NormalMatchGames::opponentOf(const UserNormalGame& online) const
{
    return the<ProfileCache>().tryGetCachedUser<UserProfileData>(online.opponentId);
}

QVariantList NormalMatchGames::rows() const
{
    QVariantList rows;
    for (const UserNormalGame& online : m_items) {
        const auto opponent = opponentOf(online);
        const PlayerCard card = opponent ? PlayerCard::of(game(), *opponent) : PlayerCard::searching(game());
        rows << QVariant::fromValue(OtherGame { card, online.isFinished() ? "view" : "continue" });
    }
    for (const UserGameItem& level : m_levels)
        rows << QVariant::fromValue(OtherGame { level.opponent, level.state });
    return rows;
}

void NormalMatchGames::onClickedGame(int index)
{
    if (size_t(index) >= m_items.size()) return m_levels.at(size_t(index) - m_items.size()).open();
    the<GameActions>().resumeGame(m_items.at(size_t(index)).id);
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
