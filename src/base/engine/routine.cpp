#include "routine.h"

#include "component.h"
#include "frames.h"

#include <QDebug>

void Ending::end(How with)
{
    if (!open()) return;
    how = with;
    for (const auto& waiter : std::exchange(waiters, {})) {
        if (!waiter->open()) continue;
        if (with == How::Done || waiter->outlives)
            waiter->frames.wake(waiter);
        else
            waiter->stop();
    }
}

RoutineState::RoutineState(Component& owner)
    : owner(&owner)
    , frames(owner.game().frames())
{
}

void RoutineState::stop()
{
    if (!open() || stopping) return;
    stopping = true;
    if (!running) handle.destroy(); // which ends this state, too
}

void Routine::promise_type::enlist()
{
    state->owner->m_routines.push_back(state);
}

Routine::promise_type::~promise_type()
{
    if (state->owner) std::erase(state->owner->m_routines, state);
    state->end(finished ? Ending::How::Done : Ending::How::Stopped);
}

void Routine::promise_type::unhandled_exception()
{
    const char* owner = state->owner ? state->owner->metaObject()->className() : "a deleted component";
    try {
        throw;
    } catch (const std::exception& exception) {
        qCritical("A routine of %s failed: %s", owner, exception.what());
    } catch (...) {
        qCritical("A routine of %s failed", owner);
    }
}

// ---- waits: each files the routine where the frame loop will find it

using State = std::shared_ptr<RoutineState>;

static State suspend(RoutineHandle routine)
{
    State state = routine.promise().state;
    state->running = false;
    state->outlives = false;
    if (state->stopping) state->frames.wake(state); // it was stopped on the way here: the loop clears it away
    return state;
}

void FrameWait::await_suspend(RoutineHandle routine) const
{
    State state = suspend(routine);
    if (!state->stopping) state->frames.waitForFrame(state, late);
}

void TimeWait::await_suspend(RoutineHandle routine) const
{
    State state = suspend(routine);
    if (!state->stopping) state->frames.waitForTime(state, seconds, real);
}

void ConditionWait::await_suspend(RoutineHandle routine) const
{
    State state = suspend(routine);
    if (!state->stopping) state->frames.waitFor(state, holds);
}

void EndingWait::await_suspend(RoutineHandle routine) const
{
    State state = suspend(routine);
    if (state->stopping) return;
    state->outlives = outlives;
    if (what->open()) {
        what->waiters.push_back(state);
    } else { // it was stopped before anybody waited
        state->stopping = true;
        state->frames.wake(state);
    }
}
