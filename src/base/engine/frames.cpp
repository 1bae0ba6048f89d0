#include "frames.h"

#include "clock.h"
#include "component.h"

#include <algorithm>

static void proceed(const std::shared_ptr<RoutineState>& routine)
{
    if (!routine->open()) return;
    if (routine->stopping) return routine->handle.destroy();
    routine->running = true;
    routine->handle.resume();
}

void Frames::remove(Component& component)
{
    // Its place stays until the frame is over: it may be going on right now.
    std::replace(m_components.begin(), m_components.end(), &component, static_cast<Component*>(nullptr));
}

void Frames::play(bool byHand)
{
    m_mayRest = !byHand;
    start();
}

void Frames::halt()
{
    m_timer.stop();
    stop();
}

// After a stall the game goes on where it was, it doesn't jump.
static constexpr double longestStep = 0.333;

void Frames::updateCurrentTime(int milliseconds)
{
    const int passed = milliseconds - m_lastTime;
    m_lastTime = milliseconds;
    if (passed > 0) goOn(passed / 1000.0);
}

void Frames::timerEvent(QTimerEvent*)
{
    goOn(m_clock.realTime() - m_lastStep);
}

void Frames::goOn(double seconds)
{
    m_lastStep = m_clock.realTime(); // before the step: the time that it takes counts in the next one
    step(std::min(seconds, longestStep));
    chooseDriver();
}

void Frames::chooseDriver()
{
    if (!m_mayRest) return;
    if (moving()) m_lastMotion = m_lastStep;
    const bool awake = m_lastStep - m_lastMotion < 0.2;
    if (awake == !m_timer.isActive()) return;
    if (awake) {
        m_timer.stop();
        resume();
    } else {
        pause();
        m_timer.start(33, Qt::PreciseTimer, this); // what waits for something notices it soon enough
    }
}

void Frames::step(double seconds)
{
    m_clock.advance(seconds);

    for (size_t i = 0; i < m_components.size(); ++i) // updates may add components
        if (m_components[i]) m_components[i]->update(m_clock.delta());
    std::erase(m_components, nullptr);

    resumeAll(m_next);
    resumeDue(m_timed, m_clock.time());
    resumeDue(m_realTimed, m_clock.realTime());
    resumePolled();
    resumeAwake();
    resumeAll(m_late);
}

void Frames::resumeAwake()
{
    while (!m_awake.empty())
        resumeAll(m_awake);
}

void Frames::resumeAll(std::vector<State>& routines)
{
    const auto turn = std::exchange(routines, {}); // whoever waits again does so for the next turn
    for (const State& routine : turn)
        proceed(routine);
}

void Frames::resumeDue(std::priority_queue<Timed>& timed, double now)
{
    std::vector<State> due;
    while (!timed.empty() && timed.top().at <= now) {
        due.push_back(timed.top().routine);
        timed.pop();
    }
    resumeAll(due);
}

void Frames::resumePolled()
{
    const size_t count = m_polled.size();
    size_t kept = 0;
    for (size_t i = 0; i < count; ++i) {
        if (!m_polled[i].routine->open()) continue;
        if ((*m_polled[i].condition)())
            proceed(State(std::move(m_polled[i].routine)));
        else if (kept++ != i)
            m_polled[kept - 1] = std::move(m_polled[i]);
    }
    m_polled.erase(m_polled.begin() + kept, m_polled.begin() + count);
}

void Frames::waitForFrame(State routine, bool late)
{
    (late ? m_late : m_next).push_back(std::move(routine));
}

void Frames::waitForTime(State routine, double seconds, bool real)
{
    const double now = real ? m_clock.realTime() : m_clock.time();
    (real ? m_realTimed : m_timed).push({ now + seconds, ++m_order, std::move(routine) });
}

void Frames::waitFor(State routine, const std::function<bool()>& condition)
{
    m_polled.push_back({ std::move(routine), &condition });
}
