/*
 * Keeps the menu icon in step with one tournament, the player's level and the race. Signals
 * connected in `start` lead through `onTournamentStateChange` or `followTheNext` to `activate`,
 * which emits `changed`. `m_followed` holds just an id, so the controller is looked up anew at
 * each use and may be gone by then. A tap opens the menu panel until the tournament is finished;
 * after that it needs `m_ranking`, which `fetchLeaderboard` brings and `showLeaderboard` shows
 * before the icon moves on.
 */
#include "snake_ladder_menu_icon.h"

#include "board_dialogs.h"
#include "board_tutorial.h"
#include "data/unix_time.h"
#include "data/user_data.h"
#include "kit/flight_targets.h"
#include "kit/studio_dialog_manager.h"
#include "link/home_data.h"
#include "menu/arrival_steps.h"
#include "menu/race_presence.h"
#include "rewards/currency_animator.h"
#include "rewards/user_reward_manager.h"
#include "snake_and_ladder_leaderboard.h"
#include "snake_and_ladder_manager.h"
#include "snake_and_ladder_request_handler.h"
#include "tournaments/board_event.h"
#include "tournaments/tournaments_manager.h"

// Caps the count given to the animator, not what was won: 25 pending tokens fly as 10, and 4 fly
// as 4.
static constexpr int mostFlyingTokens = 10;

void SnakeLadderMenuIcon::start()
{
    const auto& tournaments = the<TournamentsManager>();
    // Home data can come again; the exchange lets the first arrival alone choose a tournament.
    connect(&the<HomeData>(), &HomeData::received, this, [this] {
        if (!std::exchange(m_begun, true)) initialize();
    });
    connect(&the<UserData>(), &UserData::levelChanged, this, &SnakeLadderMenuIcon::activate);
    connect(&the<RacePresence>(), &RacePresence::changed, this, &SnakeLadderMenuIcon::activate);
    connect(&the<UserRewardManager>(), &UserRewardManager::collected, this, &SnakeLadderMenuIcon::onRewardCollected);
    // An empty `m_followed` equals no id, so a change then makes the icon look for a tournament.
    // While one is followed, changes of the others are ignored.
    connect(&tournaments, &TournamentsManager::stateChanged, this, [this](int id) {
        if (id == m_followed)
            onTournamentStateChange();
        else if (m_begun && !m_followed)
            followTheNext();
    });
    connect(&tournaments, &TournamentsManager::initialized, this, [this] {
        if (m_begun) onTournamentStateChange();
    });
}

const TournamentController* SnakeLadderMenuIcon::followed() const
{
    return the<TournamentsManager>().getTournamentControllerById(m_followed);
}

bool SnakeLadderMenuIcon::isFinished() const
{
    return followed() && followed()->data().state == TournamentState::Finished;
}

// A null date unless the tournament is running, so an announced or finished one has no end time
// here.
QDateTime SnakeLadderMenuIcon::endTime() const
{
    return followed() && followed()->isRunning() ? fromUnixTime(followed()->data().finishTime) : QDateTime();
}

// ---- which tournament

void SnakeLadderMenuIcon::initialize()
{
    // The remembered tournament comes first even when it is finished, as long as it is in an
    // active state. That is how its ranking can still be offered after a restart of the menu,
    // since `followTheNext` skips finished ones.
    const auto id = the<SnakeAndLadderManager>().lastPlayerTournament;
    const TournamentController* last = the<TournamentsManager>().getTournamentControllerById(id);
    last && last->isInActiveStates() ? follow(last) : followTheNext();
}

/** The first that runs or is announced: one that is over is shown only to who has seen it run. */
void SnakeLadderMenuIcon::followTheNext()
{
    for (const TournamentController* candidate : the<SnakeAndLadderManager>().snakeAndLadderTournaments())
        if (candidate->data().state != TournamentState::Finished) return follow(candidate);
    follow(nullptr);
}

// Drops all that belonged to the previous tournament before taking the new id. The fetch is
// stopped first, so that a late answer can't put the old ranking under the new tournament. With
// null the icon is hidden through `activate`.
void SnakeLadderMenuIcon::follow(const TournamentController* tournament)
{
    m_fetching.stop();
    m_ranking.clear();
    m_shown = false;
    m_followed = tournament ? std::optional(tournament->data().id) : std::nullopt;
    if (!tournament) return activate();
    auto& boards = the<SnakeAndLadderManager>();
    boards.lastPlayerTournament = boards.tournamentId = *m_followed;
    onTournamentStateChange();
}

void SnakeLadderMenuIcon::onTournamentStateChange()
{
    if (!followed() || !followed()->isInActiveStates()) return followTheNext();
    // An announced tournament is followed but stays hidden until it runs. Once finished, `m_shown`
    // keeps its value until `fetchLeaderboard` sets it, and the ranking is asked for just once at
    // a time.
    if (!isFinished())
        m_shown = followed()->isRunning();
    else if (m_ranking.empty() && !m_fetching.running())
        m_fetching = fetchLeaderboard();
    activate();
}

/** Whoever has taken the prize on the rewards page needs no ranking that offers it. */
void SnakeLadderMenuIcon::onRewardCollected(const UserPendingRewardData& reward)
{
    // A reference to the manager's own field. It is reset before `followTheNext`, because `follow`
    // writes the next id into that same field and a later reset would erase it.
    auto& last = the<SnakeAndLadderManager>().lastPlayerTournament;
    if (!last || !reward.isTournamentReward(*last)) return;
    last.reset();
    followTheNext();
}

void SnakeLadderMenuIcon::activate()
{
    // `changed` goes out before the early return, so the icon also disappears when the level, the
    // race or a missing tournament rules it out.
    m_activated = followed() && followed()->userLevelReached() && !the<RacePresence>().isOn();
    emit changed();
    if (!m_activated) return;
    BoardTutorial::initData(game());
    // Taken only past the check above, so the tokens stay pending while the icon is kept away.
    if (const int tokens = the<BoardEvent>().takePendingTokens()) flyTokens(tokens);
}

Routine SnakeLadderMenuIcon::flyTokens(int tokens)
{
    // `receiving` rises only after the short pause and once the arrival steps are free, and it
    // falls when the animation has ended. Each switch needs its own `changed`.
    co_await seconds(0.2);
    co_await the<ArrivalSteps>().untilFree();
    m_receiving = true;
    emit changed();
    co_await the<CurrencyAnimator>().spawnAndAnimateCurrencies(
        { "token_snake", std::min(tokens, mostFlyingTokens), {}, the<FlightTargets>().of("snakeAndLadderToken") });
    m_receiving = false;
    emit changed();
}

// ---- what it opens

void SnakeLadderMenuIcon::open()
{
    auto& dialogs = the<StudioDialogManager>();
    // Ignores a tap while a ranking is on its way or any dialog is open, so that two taps can't
    // open two dialogs.
    if (!followed() || m_showing.running() || dialogs.isShowingAnyDialog()) return;
    if (isFinished())
        m_showing = showLeaderboard();
    else
        dialogs.showDialog<MenuPanelDialog>({}, [id = *m_followed](MenuPanelDialog& panel) { panel.initialize(id); });
}

Routine SnakeLadderMenuIcon::fetchLeaderboard()
{
    const auto answer = co_await the<SnakeAndLadderRequestHandler>().getLeaderboard(*m_followed);
    // The panel belongs to a running tournament, and this one is over.
    if (auto* panel = the<StudioDialogManager>().showing<MenuPanelDialog>()) panel->close();
    if (answer.reply.has("no_active_tournament")) qCWarning(boardLog, "no_active_tournament");
    m_ranking = answer->rows();
    // An answer without rows means there is nothing to show, so the icon goes on. A failed request
    // also leaves the ranking empty, but keeps the tournament for another try.
    if (answer && m_ranking.empty()) co_return followTheNext();

    const bool qualifies = std::ranges::any_of(
        m_ranking, [this](const auto& it) { return it.user.canEarnReward && the<UserData>().isMe(it.user.userId); });
    if (qualifies) the<UserRewardManager>().getUserPendingRewards(); // so that the button needn't reload the menu
    m_shown = true; // without an answer, too: a tap asks again
    emit changed();
}

Routine SnakeLadderMenuIcon::showLeaderboard()
{
    // Joins a fetch that is already running instead of sending a second request.
    if (m_ranking.empty() && !m_fetching.running()) m_fetching = fetchLeaderboard();
    co_await m_fetching;
    // Still empty when the request failed or when the fetch has already moved on to another
    // tournament.
    if (m_ranking.empty()) co_return;

    const auto fill = [this](SnakeAndLadderLeaderboard& dialog) {
        dialog.initialize(m_followed.value_or(-1), m_ranking);
        // Stopping this routine skips the steps after the dialog, so a reload doesn't move the
        // icon to the next tournament.
        connect(&dialog, &SnakeAndLadderLeaderboard::reloads, this, [this] { m_showing.stop(); });
    };
    co_await the<StudioDialogManager>().showDialog<SnakeAndLadderLeaderboard>({}, fill);
    followTheNext();
    if (auto& boards = the<SnakeAndLadderManager>(); !boards.hasLocalPlayerReward) boards.lastPlayerTournament.reset();
}
