#pragma once

#include "clock.h"
#include "component.h"

#include <type_traits>

/** Values in motion: the easing curves, and tweens of a number or a vector that a routine can wait for. */
namespace Motion {

enum EaseType {
    Linear = 0,
    SinIn = 1,
    SinInOut = 2,
    SinOut = 3,
    QuadIn = 4,
    QuadInOut = 5,
    QuadOut = 6,
    CubicIn = 7,
    CubicInOut = 8,
    CubicOut = 9,
    QuartIn = 10,
    QuartInOut = 11,
    QuartOut = 12,
    ExpoIn = 13,
    ExpoInOut = 14,
    ExpoOut = 15,
    CircIn = 16,
    CircInOut = 17,
    CircOut = 18,
    BackIn = 19,
    BackInOut = 20,
    BackOut = 21,
    ElasticIn = 22,
    ElasticInOut = 23,
    ElasticOut = 24,
    BounceIn = 25,
    BounceInOut = 26,
    BounceOut = 27,
};

/** How much of the way is done when `x` of the time has passed, both from 0 to 1; some curves go beyond on the way. */
double ease(EaseType type, double x);

template <class T> T between(const T& from, const T& to, double part)
{
    return part == 1 ? to : T(from + (to - from) * part); // exactly there at the end, whatever the rounding
}

/**
 * Tells `action` the start value at once and then, after the delay, one value each frame; the end value comes last. It
 * runs on game time and ends with its owner.
 *
 *     co_await Motion::tween(*this, 0, 250, [this](int coins) { setCoins(coins); }, 0.8, Motion::QuadInOut);
 */
template <class T>
Routine tween(Component& owner, T from, T to, std::type_identity_t<std::function<void(T)>> action, double duration,
    EaseType type = Linear, double delay = 0)
{
    const double start = owner.clock().time() + delay;
    action(from);
    for (;;) {
        co_await nextFrame();
        const double age = owner.clock().time() - start;
        if (age >= duration) break;
        if (age > 0) action(between(from, to, ease(type, age / duration)));
    }
    action(to);
}

}
