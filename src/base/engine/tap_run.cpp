#include "tap_run.h"

#include "clock.h"

#include <QGuiApplication>
#include <QLineF>
#include <QPointerEvent>
#include <QWindow>

static constexpr double reach = 1 / 8.0; // of the window's width
static constexpr double longestFrame = 0.1; // seconds that one counts for

TapRun::TapRun(Game& game)
    : Component(game)
{
    QCoreApplication::instance()->installEventFilter(this);
}

double TapRun::now() const
{
    return clock().time();
}

void TapRun::topChanged()
{
    if (m_began != never) setBegan(0);
}

void TapRun::setBegan(double time)
{
    m_began = time;
    emit changed();
}

/** While a slow frame is drawn the next tap waits unheard. Its whole time would make a finger that taps on seem to rest. */
void TapRun::update(double delta)
{
    m_pause += std::min(delta, longestFrame);
    if (m_pause < longestPause || m_places.empty()) return;
    m_places.clear();
    setBegan(never);
}

/** It comes before the items hear of the tap, so one on a new place finds them awake. */
bool TapRun::eventFilter(QObject* receiver, QEvent* event)
{
    const auto* window = event->isPointerEvent() ? qobject_cast<QWindow*>(receiver) : nullptr;
    if (!window) return false;
    for (const QEventPoint& finger : static_cast<QPointerEvent*>(event)->points())
        if (finger.state() == QEventPoint::State::Pressed) press(finger.scenePosition() / window->width());
    return false;
}

/** The place is in widths of the window. */
void TapRun::press(QPointF place)
{
    m_pause = 0;
    const auto isNear = [&](QPointF other) { return QLineF(other, place).length() < reach; };
    if (std::ranges::any_of(m_places, isNear)) return;
    m_places.push_back(place);
    setBegan(clock().time());
}
