#pragma once

// Frame routines: C++20 coroutines that go on when the frame loop says so.
//
//     Routine Chest::open()
//     {
//         co_await seconds(0.4);
//         lid = 1;
//         co_await until([this] { return tapped; });
//         co_await flyHome();            // another routine, a tween, an Outcome
//     }
//
// Calling one starts it; it runs up to its first wait at once and is resumed only by the frame loop. It ends with the
// component whose member it is. When what it waits for is stopped or dies, it is stopped too, so nobody waits for ever
// and what it holds is released; `co_await ended(x)` goes on instead and tells whether x came to its own end.
// Take parameters by value: a reference may be gone after the first wait.

#include <coroutine>
#include <functional>
#include <memory>
#include <optional>
#include <utility>
#include <vector>

class Component;
class Frames;
struct RoutineState;

/** Something that ends once, by itself or by being stopped, and the routines that wait for that. */
struct Ending {
    enum class How : char { Open, Done, Stopped };

    Ending() = default;
    Ending(const Ending&) = delete;
    Ending& operator=(const Ending&) = delete;

    bool open() const { return how == How::Open; }
    void end(How with);

    How how = How::Open;
    std::vector<std::shared_ptr<RoutineState>> waiters;
};

struct RoutineState : Ending {
    explicit RoutineState(Component& owner);
    void stop();

    Component* owner; ///< null once it is gone
    Frames& frames;
    std::coroutine_handle<> handle;
    bool running = true; ///< between two waits
    bool stopping = false; ///< stopped while running: its next wait is its last
    bool outlives = false; ///< goes on although what it waits for was stopped
};

class Routine {
public:
    struct promise_type {
        template <class Owner, class... Arguments>
        explicit promise_type(Owner& owner, const Arguments&...)
            : state(std::make_shared<RoutineState>(owner))
        {
            state->handle = std::coroutine_handle<promise_type>::from_promise(*this);
            enlist();
        }
        ~promise_type();
        Routine get_return_object() { return Routine(state); }
        std::suspend_never initial_suspend() noexcept { return {}; }
        std::suspend_never final_suspend() noexcept { return {}; }
        void return_void() { finished = true; }
        void unhandled_exception();

        std::shared_ptr<RoutineState> state;
        bool finished = false;

    private:
        void enlist();
    };

    Routine() = default;
    bool running() const { return m_state && m_state->open(); }
    void stop()
    {
        if (m_state) m_state->stop();
    }
    const std::shared_ptr<RoutineState>& state() const { return m_state; }

private:
    explicit Routine(std::shared_ptr<RoutineState> state)
        : m_state(std::move(state))
    {
    }
    std::shared_ptr<RoutineState> m_state;
};

/** A value that somebody else will bring: a dialog's answer, a reply. `co_await` it, or look whether it is there yet. */
template <class T> class Outcome {
public:
    struct State : Ending {
        std::optional<T> value;
    };
    explicit Outcome(std::shared_ptr<State> state)
        : m_state(std::move(state))
    {
    }
    bool open() const { return m_state->open(); }
    const std::optional<T>& value() const { return m_state->value; }
    const std::shared_ptr<State>& state() const { return m_state; }

private:
    std::shared_ptr<State> m_state;
};

/** The giving end of an Outcome. When it is cancelled, or goes without having given, those who wait are stopped. */
template <class T> class Promise {
public:
    Promise() = default;
    Promise(Promise&&) = default;
    Promise& operator=(Promise&& other)
    {
        cancel();
        m_state = std::move(other.m_state);
        return *this;
    }
    ~Promise() { cancel(); }

    Outcome<T> outcome() const { return Outcome<T>(m_state); }
    bool isAwaited() const { return m_state.use_count() > 1; } ///< somebody still has its outcome
    void complete(T value)
    {
        if (!m_state->open()) return;
        m_state->value = std::move(value);
        m_state->end(Ending::How::Done);
    }
    void cancel()
    {
        if (m_state) m_state->end(Ending::How::Stopped);
    }

private:
    std::shared_ptr<typename Outcome<T>::State> m_state = std::make_shared<typename Outcome<T>::State>();
};

// ---- what a routine can wait for

using RoutineHandle = std::coroutine_handle<Routine::promise_type>;

struct FrameWait {
    bool late;
    bool await_ready() const { return false; }
    void await_suspend(RoutineHandle routine) const;
    void await_resume() const { }
};
struct TimeWait {
    double seconds;
    bool real;
    bool await_ready() const { return false; }
    void await_suspend(RoutineHandle routine) const;
    void await_resume() const { }
};
struct ConditionWait {
    std::function<bool()> holds;
    bool await_ready() const { return holds(); }
    void await_suspend(RoutineHandle routine) const;
    void await_resume() const { }
};
struct EndingWait {
    std::shared_ptr<Ending> what;
    bool outlives;
    bool await_ready() const { return !what || what->how == Ending::How::Done || (outlives && !what->open()); }
    void await_suspend(RoutineHandle routine) const;
    bool await_resume() const { return !what || what->how == Ending::How::Done; }
};
/** For `co_await fly()`: nobody else can hold that routine, so it is stopped with the one that waits for it. */
struct ChildWait : EndingWait {
    Routine child;
    ~ChildWait() { child.stop(); }
};
template <class T> struct ValueWait : EndingWait {
    T await_resume() const { return *static_cast<typename Outcome<T>::State&>(*what).value; }
};

/** For what moves: as long as somebody waits for the next frame, the device paints without a break. */
inline FrameWait nextFrame()
{
    return { false };
}
/** After every component and routine has had its turn in this frame. */
inline FrameWait endOfFrame()
{
    return { true };
}
/** Seconds of game time: they stand still with the game. */
inline TimeWait seconds(double seconds)
{
    return { seconds, false };
}
/** Seconds of real time: they go on while the game is paused or the device sleeps. */
inline TimeWait realSeconds(double seconds)
{
    return { seconds, true };
}
/** Asked once a frame, so keep it cheap. It may capture by reference: what a routine has lives as long as it waits. */
template <class Condition> ConditionWait until(Condition holds)
{
    return { std::move(holds) };
}
inline EndingWait operator co_await(const Routine& routine)
{
    return { routine.state(), false };
}
inline ChildWait operator co_await(Routine&& routine)
{
    return { { routine.state(), false }, routine };
}
template <class T> ValueWait<T> operator co_await(const Outcome<T>& outcome)
{
    return { { outcome.state(), false } };
}
/** Waits for a routine or an outcome but survives its being stopped: false when it was. */
template <class Awaited> EndingWait ended(const Awaited& awaited)
{
    return { awaited.state(), true };
}
