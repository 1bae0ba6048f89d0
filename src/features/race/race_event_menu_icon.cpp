#include "race_event_menu_icon.h"

#include "current_race.h"
#include "engine/preferences.h"
#include "levelup/level_up_controller.h"
#include "menu/arrival_steps.h"
#include "race_event_dialog.h"
#include "race_event_join_dialog.h"
#include "race_event_request_handler.h"
#include "rewards/currency_animator.h"

static constexpr char shownRaceKey[] = "RaceEventEndTime"; // the race whose tokens were shown last, by its end
static constexpr char shownScoreKey[] = "RaceEventScore";
static constexpr size_t usualLanes = 5;

void RaceEventMenuIcon::start()
{
    connect(&the<CurrentRace>(), &CurrentRace::changed, this, &RaceEventMenuIcon::refreshUI);
    connect(&the<LevelUpController>(), &LevelUpController::leveledUp, this, &RaceEventMenuIcon::refreshUI);
    refreshUI();
}

static QString labelOfRace(const CurrentRace& race)
{
    if (race.unclaimedReward()) return "get_reward";
    if (race.data().state == RaceEventState::InProgressButNotJoined) return "RaceEventJoin";
    return race.data().state == RaceEventState::ShouldSeePreviousEvent ? "view" : "finish_game";
}

void RaceEventMenuIcon::refreshUI()
{
    const auto& race = the<CurrentRace>();
    const RaceEventState state = race.data().state;
    shown = state != RaceEventState::None && race.isLevelReached();
    const bool racing = shown && state == RaceEventState::InProgressAndJoined;
    callout = shown && (race.unclaimedReward() || state == RaceEventState::InProgressButNotJoined);
    label = shown ? labelOfRace(race) : QString();
    countsTo = racing && !callout && race.isRaceEventActive() ? race.data().endTime() : QDateTime();
    emit changed();
    if (racing) handleVisualFeedback();
}

/** The end is waited for here: a countdown finishes up to a second early, when the server would say that the race runs. */
void RaceEventMenuIcon::update(double)
{
    const auto& race = the<CurrentRace>();
    const bool isOffered = race.data().state == RaceEventState::InProgressButNotJoined && !m_isRefreshedNotJoinedEvent;
    if (!(isOffered || countsTo.isValid()) || !race.hasEnded()) return;
    if (isOffered) {
        m_isRefreshedNotJoinedEvent = true;
        if (auto* offer = the<DialogManager>().opened<RaceEventJoinDialog>()) offer->close();
    }
    refreshUI();
    the<RaceEventRequestHandler>().getRace();
}

void RaceEventMenuIcon::onButtonClicked()
{
    auto& dialogs = the<DialogManager>();
    if (dialogs.isBusy()) return;
    if (the<CurrentRace>().data().state == RaceEventState::InProgressButNotJoined)
        dialogs.spawn<RaceEventJoinDialog>();
    else
        dialogs.spawn<RaceEventDialog>();
}

void RaceEventMenuIcon::handleVisualFeedback()
{
    auto& preferences = the<Preferences>();
    const RaceEventData& race = the<CurrentRace>().data();
    const QString end = race.endTime().toString("MM/dd/yyyy HH:mm:ss");
    const int score = race.yourScore();
    int before = std::max(preferences.get<int>(shownScoreKey), m_scoreUnderway);
    if (preferences.get<QString>(shownRaceKey) != end) {
        preferences.set(shownRaceKey, end);
        preferences.set(shownScoreKey, score);
        for (size_t lane = 0; lane < std::max(usualLanes, race.players.size()); ++lane)
            preferences.set(airplaneKey(lane), -1);
        before = m_scoreUnderway = 0;
    }
    if (score > before) spawnCurrency(score - before, score);
}

Routine RaceEventMenuIcon::spawnCurrency(int gain, int score)
{
    m_scoreUnderway = score;
    co_await the<ArrivalSteps>().untilFree();
    const CurrencyAnimator::Flight tokens { "token_race", std::min(gain, 10), {}, m_target };
    emit tokensFly(tokens.count);
    co_await the<CurrencyAnimator>().spawnAndAnimateCurrencies(tokens);
    the<Preferences>().set(shownScoreKey, score);
    qDebug() << "RaceEventScore:" << score;
}
