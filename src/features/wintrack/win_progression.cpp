#include "win_progression.h"

#include "data/database.h"
#include "data/network_time.h"
#include "data/resource_manager.h"
#include "data/unix_time.h"
#include "data/user_data.h"
#include "engine/input_blocker.h"
#include "engine/motion.h"
#include "kit/flight_targets.h"
#include "kit/loading.h"
#include "link/analytics.h"
#include "link/command.h"
#include "menu/arrival_steps.h"
#include "rewards/currency_animator.h"
#include "rewards/dialog_show_reward.h"
#include "rewards/reward_card.h"

#include <cmath>

static constexpr int deadlineGrace = 10; // seconds: the server has begun the next track by then
static constexpr double pauseAfterAsking = 30;
static constexpr int mostWinIcons = 10;

static const Command<WinProgressionItem> getWinProgression { {
    .handler = "WinProgression",
    .name = "GetWinProgression",
    .underHandler = true,
    .test = ErrorTest::NoneOrAbsent,
    .otherwise = Unexpected::Tell,
} };
static const Command<WinProgressionItem> collectWinProgress { {
    .handler = "WinProgression",
    .name = "CollectWinProgress",
    .underHandler = true,
    .test = ErrorTest::NoneOrAbsent,
    .otherwise = Unexpected::Tell,
    .pays = true,
} };
static const Command<> claimWinProgressionCommand { {
    .handler = "WinProgression",
    .name = "ClaimWinProgression",
    .underHandler = true,
    .answered = false,
} };

WinProgression::WinProgression(Game& game)
    : Component(game)
{
    connect(&the<Loading>(), &Loading::sceneChanged, this, [this] { m_isNewProgression = false; });
    connect(the<UserResourceManager>().ticket, &NumericUserResource::amountChanged, this, [this](int before, int now) {
        if (m_isNewProgression && now > before)
            the<Analytics>().sourceEvent(Currency::Ticket, now, ResourceSource::Shop, QString::number(m_item.step));
    });
    connect(&the<UserData>(), &UserData::initialized, this, [this] {
        const int player = the<UserData>().userID();
        if (std::exchange(m_player, player) != player) setCurrentWinProgressionItem({});
    });
    watchDeadline();
}

// ---- the state

void WinProgression::setCurrentWinProgressionItem(const WinProgressionItem& item)
{
    // Wins that have flown don't fly again because the server hasn't heard of it
    const bool isSameStep = item.step == m_item.step && item.deadline == m_item.deadline && item.progress >= m_shown;
    m_shown = std::max(item.lastCollectedProgress, isSameStep ? m_shown : 0);
    m_item = item;
    emit changed();
}

void WinProgression::onNewWinProgressionReceived(const WinProgressionItem& item)
{
    m_isNewProgression = true;
    setCurrentWinProgressionItem(item);
}

void WinProgression::setLoading(bool loading)
{
    m_isLoading = loading;
    emit changed();
}

QDateTime WinProgression::deadline() const
{
    return fromUnixTime(m_item.deadline).addSecs(deadlineGrace);
}

std::vector<ResourceChange> WinProgression::rewards() const
{
    std::vector<ResourceChange> changes = the<Database>().get<ResourceManager>().newChanges(m_item.rewards);
    if (changes.size() > 1) changes.resize(1);
    return changes;
}

QVariant WinProgression::rewardCard() const
{
    const auto changes = rewards();
    return changes.empty() ? QVariant() : QVariant::fromValue(RewardCard::of(game(), changes.front()));
}

// ---- moving on

Routine WinProgression::moveToCurrentProgress()
{
    if (!goal() || m_collecting.running() || m_item.progress <= m_item.lastCollectedProgress) co_return;
    if (const int wins = m_item.progress - m_shown; wins > 0) {
        const InputBlock block = the<InputBlocker>().block(this, "wins fly to their track");
        const CurrencyAnimator::Flight flight { "token_win", std::min(wins, mostWinIcons), {},
            the<FlightTargets>().of("winProgressionCurrency") };
        co_await the<CurrencyAnimator>().spawnAndAnimateCurrencies(flight);
    }
    const auto show = [this](double progress) {
        m_shown = int(std::ceil(progress));
        emit changed();
    };
    // The bar glides after the count: it must be there before the goal is paid
    co_await Motion::tween(*this, double(m_shown), double(m_item.progress), show, 0.5, Motion::QuartOut);
    m_collecting = collect();
}

/** It outlives the menu: a reward that comes after the player has left is booked without its screen. */
Routine WinProgression::collect()
{
    m_isNewProgression = false;
    const bool isGoal = m_item.progress >= m_item.goal;
    const std::vector<ResourceChange> reward = rewards();
    if (isGoal) setLoading(true);
    const auto next = co_await ask(game(), collectWinProgress);
    if (isGoal) setLoading(false);
    if (!next) co_return;

    onNewWinProgressionReceived(*next);
    if (!isGoal) co_return;
    if (the<Loading>().sceneName() == "Menu")
        DialogShowReward::show(game(),
            { .rewards = reward,
                .source = ResourceSource::WinProgression,
                .sourceId = "WinProgression",
                .reason = "win_track_reward" });
    else
        the<UserResourceManager>().applyResourceList(reward);
    if (next->progress > next->lastCollectedProgress) the<ArrivalSteps>().runAgain(); // wins beyond the goal
}

void WinProgression::claimWinProgression()
{
    ask(game(), claimWinProgressionCommand);
}

Routine WinProgression::watchDeadline()
{
    for (;;) {
        co_await seconds(1);
        const bool isOver = goal() && the<NetworkTime>().now() >= deadline();
        if (!isOver || m_isLoading || the<Loading>().sceneName() != "Menu") continue;
        setLoading(true);
        const auto next = co_await ask(game(), getWinProgression);
        if (next) onNewWinProgressionReceived(*next);
        setLoading(false);
        co_await seconds(pauseAfterAsking); // an answer that doesn't help isn't asked for again and again
    }
}
