/*
 * Runs the registered steps one at a time, by number, while the menu is open. `begin` and
 * `runAgain` set `m_again` and start `run` unless it is running already. `run` waits for a free
 * player before each step, then for the step's end. `end`, bound to the scene change, stops both
 * routines.
 */
#include "arrival_steps.h"

#include "engine/clock.h"
#include "engine/registry.h"
#include "kit/dialog_manager.h"
#include "kit/loading.h"
#include "menu_ui_manager.h"
#include "rewards/menu_currency_animation.h"

static constexpr double breathBetweenSteps = 0.3; // seconds: a dialog may be followed by one of its own

ArrivalSteps::ArrivalSteps(Game& game)
    : Component(game)
{
    connect(&the<Loading>(), &Loading::sceneChanged, this, &ArrivalSteps::end);
}

void ArrivalSteps::add(int number, std::function<Routine()> show, Manner manner)
{
    registerOnce(m_steps, number, Step { std::move(show), manner }, "arrival step");
}

void ArrivalSteps::begin()
{
    m_begun = true;
    m_hasOpened = false;
    runAgain();
}

void ArrivalSteps::end()
{
    // With this cleared, `isFree` is false, and a later `runAgain` leaves its wish in `m_again`
    // without starting anything.
    m_begun = false;
    m_run.stop();
    m_step.stop();
}

void ArrivalSteps::runAgain()
{
    m_again = true;
    // A run that is under way isn't replaced, since that would cut off its step; it finds
    // `m_again` before its next one.
    if (m_begun && !m_run.running()) m_run = run();
}

Routine ArrivalSteps::run()
{
    co_await nextFrame(); // whoever has made something due finishes first
    for (auto step = m_steps.begin(); m_again || step != m_steps.end(); ++step) {
        co_await untilFree();
        // This comes before `step` is used, because it may be at the end: with steps 10 and 30, a
        // wish during 30 lets `++step` reach the end, and this goes back to 10.
        if (std::exchange(m_again, false)) step = m_steps.begin();
        if (m_hasOpened && step->second.manner == Unasked) continue;
        m_step = step->second.show();
        co_await until([&] {
            // Looked at on each check, since a dialog may open and close before the step ends.
            m_hasOpened = m_hasOpened || the<DialogManager>().isBusy();
            return !m_step.running();
        });
    }
}

bool ArrivalSteps::isFree() const
{
    return m_begun && !the<Loading>().isFaded() && !the<DialogManager>().isBusy() && !the<InputBlocker>().blocked()
        && !the<MenuUIManager>().optionsOpen() && !the<MenuCurrencyAnimation>().isFlying();
}

ConditionWait ArrivalSteps::untilFree()
{
    return until([this, from = 0.0]() mutable {
        // Each check that finds the player busy moves the time on: last busy at 10.0 means 10.3. A
        // player who is free at the first check passes at once, as `from` is still 0.
        if (!isFree()) from = clock().time() + breathBetweenSteps;
        return clock().time() >= from;
    });
}
