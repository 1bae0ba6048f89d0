#pragma once

#include "routine.h"

#include <QAbstractAnimation>
#include <QBasicTimer>
#include <queue>

class Clock;
class Component;

/**
 * The frame loop that moves a whole game: first every component's update, then the routines whose wait is over.
 *
 * It is itself an endless animation, so QML's animations share its clock: the screen drives both in play, a test steps
 * both. But an animation has the whole window painted anew in every frame. So in play, while no routine waits for the
 * next frame, nothing moves, and the loop goes on by a timer. Nothing else in the game may own one.
 */
class Frames : public QAbstractAnimation {
public:
    explicit Frames(Clock& clock)
        : m_clock(clock)
    {
    }

    /** Runs by itself from now on; `byHand` only when somebody drives the animations. */
    void play(bool byHand);
    void halt();
    /** Whether a routine waits for the next frame: so long the device paints without a break. */
    bool moving() const { return !m_next.empty(); }

    /** One frame of so many seconds. */
    void step(double seconds);
    int duration() const override { return -1; }

    void add(Component& component) { m_components.push_back(&component); }
    void remove(Component& component);

    using State = std::shared_ptr<RoutineState>;

    void waitForFrame(State routine, bool late);
    void waitForTime(State routine, double seconds, bool real);
    void waitFor(State routine, const std::function<bool()>& condition);
    /** Lets a routine go on: in this frame if routines still have their turn, else in the next. */
    void wake(State routine) { m_awake.push_back(std::move(routine)); }
    /** Lets them go on now; between two messages of one frame, so that each has had its effect before the next. */
    void resumeAwake();

private:
    struct Timed {
        double at;
        quint64 order; // of equal times the first comes first
        State routine;
        bool operator<(const Timed& other) const { return at != other.at ? at > other.at : order > other.order; }
    };
    struct Polled {
        State routine;
        const std::function<bool()>* condition; // lives in the waiting coroutine
    };

    void updateCurrentTime(int milliseconds) override;
    void timerEvent(QTimerEvent* event) override;
    void goOn(double seconds);
    void chooseDriver();
    void resumeAll(std::vector<State>& routines);
    void resumeDue(std::priority_queue<Timed>& timed, double now);
    void resumePolled();

    Clock& m_clock;
    int m_lastTime = 0;
    QBasicTimer m_timer; ///< drives the loop while nothing moves
    bool m_mayRest = false;
    double m_lastStep = 0; ///< in real time, like the next one
    double m_lastMotion = 0;
    quint64 m_order = 0;
    std::vector<Component*> m_components;
    std::vector<State> m_next, m_late, m_awake;
    std::vector<Polled> m_polled;
    std::priority_queue<Timed> m_timed, m_realTimed;
};
