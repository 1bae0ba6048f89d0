#include "menu_currency_animation.h"

#include "currency_animator.h"
#include "kit/dialog_manager.h"
#include "kit/flight_targets.h"
#include "kit/loading.h"

static constexpr int mostIcons = 10;

/** The order in which resources fly. Others go first, as they come. */
static const QStringList displayPriority { "exp", "winProgressionCurrency", "snakeAndLadderToken", "prizeRoadTicket",
    "ticket", "velmoraCoin", "diceToken", "gem" };

MenuCurrencyAnimation::MenuCurrencyAnimation(Game& game)
    : Component(game)
{
    connect(&the<Loading>(), &Loading::sceneChanged, this, [this] {
        m_flying.stop();
        m_flights.clear();
        emit underwayChanged();
    });
}

void MenuCurrencyAnimation::invokeRewardClaimed(std::vector<ResourceChange> rewards)
{
    const auto priority = [](const ResourceChange& reward) { return displayPriority.indexOf(reward.resource.name); };
    std::stable_sort(rewards.begin(), rewards.end(), [&](auto& a, auto& b) { return priority(a) < priority(b); });
    for (const ResourceChange& reward : rewards) {
        const int amount = reward.amount.value_or(0);
        if (amount <= 0 || !reward.resource.holding) continue; // what is no holding flies as its feature likes
        // After a row of reward screens, what waits of one kind flies together
        const auto waiting = std::ranges::find(
            m_flights.begin() + !m_flights.empty(), m_flights.end(), reward.resource.name, &Flight::resource);
        if (waiting == m_flights.end() || waiting->picture != reward.icon()) {
            m_flights.push_back({ reward.resource.name, reward.icon(), amount, amount });
        } else {
            waiting->amount += amount;
            waiting->underway += amount;
        }
    }
    emit underwayChanged();
    if (!m_flying.running()) m_flying = flyAll();
}

Routine MenuCurrencyAnimation::flyAll()
{
    while (!m_flights.empty()) {
        co_await until([this] { return !the<DialogManager>().isBusy() && !the<Loading>().isFaded(); });
        const Flight& flight = m_flights.front(); // which stays where it is while others join
        const int icons = std::min(flight.amount, mostIcons);
        const auto land = [this, icons](int index) {
            Flight& landing = m_flights.front();
            landing.underway = int(qint64(landing.amount) * (icons - 1 - index) / icons);
            emit underwayChanged();
        };
        const CurrencyAnimator::Flight home { flight.picture, icons, {}, the<FlightTargets>().of(flight.resource), land };
        co_await the<CurrencyAnimator>().spawnAndAnimateCurrencies(home);
        if (home.target) emit landed(flight.resource);
        m_flights.pop_front();
        emit underwayChanged();
    }
    emit allAnimationsDone();
}

bool MenuCurrencyAnimation::isFlying() const
{
    return !m_flights.empty() || the<CurrencyAnimator>().isFlying();
}

QVariantMap MenuCurrencyAnimation::underway() const
{
    QVariantMap underway;
    for (const QString& resource : displayPriority)
        underway[resource] = 0;
    for (const Flight& flight : m_flights)
        underway[flight.resource] = underway.value(flight.resource).toInt() + flight.underway;
    return underway;
}
