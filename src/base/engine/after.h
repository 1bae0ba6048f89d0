#pragma once

#include "routine.h"

/** Does something in so many seconds of game time, unless its owner is gone by then: `after(*this, 0.5, [this] { … });` */
inline Routine after(Component&, double wait, std::function<void()> action)
{
    co_await seconds(wait);
    action();
}
