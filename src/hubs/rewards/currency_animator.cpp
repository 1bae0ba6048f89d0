/*
 * Lets icons fly from a place to a target item. Both ways of starting a flight launch one `flyOne`
 * per icon, differing in the times and sizes of its `Way`, and end when the last icon has.
 * `flyOne` scatters its icon, `animate` carries it to the target, and then a sound and `onLanded`
 * follow.
 */
#include "currency_animator.h"

#include "engine/canvas.h"
#include "engine/random.h"
#include "kit/audio_manager.h"

#include <QQmlComponent>
#include <QQuickWindow>
#include <numbers>

/** The scene, or the dialog, in which an item is: what opens above that covers what flies in it. */
static QQuickItem* layerOf(QQuickItem* item)
{
    // Stops at the nearest item named "layer", which may be the item itself; without one it ends
    // at the topmost parent.
    while (item->parentItem() && item->objectName() != "layer")
        item = item->parentItem();
    return item;
}

FlyingIcon::FlyingIcon(const QString& picture, QQuickItem& target, const QPointF& place, int size)
{
    QQmlComponent component(qmlEngine(&target), QUrl("qrc:/qt/qml/Brisundal/Rewards/FlyingIcon.qml"));
    auto* icon = qobject_cast<QQuickItem*>(component.createWithInitialProperties({ { "name", picture }, { "size", size } }));
    // The target owns the icon, so both are deleted together and this pointer becomes null, while
    // the layer is what displays it.
    icon->setParent(&target);
    icon->setParentItem(layerOf(&target));
    Canvas::setWorldPosition(*icon, place);
    QPointer::operator=(icon);
}

FlyingIcon::~FlyingIcon()
{
    if (isNull()) return;
    // Hidden at once, because `deleteLater` waits for the event loop.
    data()->setVisible(false);
    data()->deleteLater();
}

/** How one icon goes: it waits, bursts out, waits for its turn and flies. Times in seconds. */
struct CurrencyAnimator::Way {
    double start;
    double burst;
    double radius;
    double turn;
    double firstScale, burstScale;
    CurrencyAnimationOptions flight;
};

CurrencyAnimator::CurrencyAnimator(Game& game)
    : Component(game)
{
}

namespace {

/** Those that fly together; they are stopped with whoever waits for them. */
struct Icons : std::vector<Routine> {
    std::shared_ptr<void> underway;

    ~Icons()
    {
        for (Routine& icon : *this)
            icon.stop();
    }
};

}

Routine CurrencyAnimator::spawnAndAnimateCurrencies(Flight flight)
{
    Icons icons { {}, m_underway };
    // All burst together for 0.45 seconds, then leave in turn after another 0.1, 0.2, 0.3 seconds
    // and so on.
    for (int i = 0; i < flight.count; ++i)
        icons.push_back(flyOne(flight, i, { 0, 0.45, 250, 0.1 * (i + 1), 0.5, 1.1, {} }));
    for (const Routine& icon : icons)
        co_await ended(icon);
}

Routine CurrencyAnimator::startRewardParticle(Flight flight)
{
    // Burst and flight take half each: 0.75 seconds for a single icon, 0.5 for one of several.
    const double half = (flight.count == 1 ? 1.5 : 1) / 2;
    Icons icons { {}, m_underway };
    // At most 8 icons fly, whatever the count. The eighth starts at 0.7 seconds and lands at about
    // 1.7.
    for (int i = 0; i < std::min(flight.count, 8); ++i)
        icons.push_back(flyOne(flight, i, { 0.1 * i, half, 50, 0, 1, 1, { half, 1, TweenMethod::easeIn } }));
    for (const Routine& icon : icons)
        co_await ended(icon);
}

Routine CurrencyAnimator::animate(
    QPointer<QQuickItem> icon, QPointer<QQuickItem> target, CurrencyAnimationOptions options, double delay)
{
    co_await seconds(delay);
    if (!icon || !target) co_return;
    // Read after the delay, so the icon heads for where the target is by then.
    const QPointF end = Canvas::worldPosition(*target);
    Tween::scale(icon, options.currencyDuration, options.currencyEndScale).method(options.method);
    co_await ended(Tween::worldPosition(icon, options.currencyDuration, end).method(options.method));
    const bool isStillThere = target && qmlEngine(target); // a view that has closed is deleted a little later
    if (isStillThere)
        Tween::scale(target, options.targetScaleDuration, 1, options.targetEndScale).loopStyle(TweenLoop::pingpong);
}

Routine CurrencyAnimator::flyOne(Flight flight, int index, Way way)
{
    co_await seconds(way.start);
    if (!flight.target || !flight.target->window()) co_return;
    // Lives in the coroutine, so its destructor removes the picture when the flight ends or is
    // stopped.
    const FlyingIcon icon(flight.picture, *flight.target, flight.from);
    icon->setScale(way.firstScale);

    auto& random = the<Random>();
    const double angle = random.generateDouble() * 2 * std::numbers::pi;
    // The root spreads the icons evenly over the disc instead of crowding its middle: 0.25 gives
    // half the radius, 125 of 250.
    const double distance = way.radius * std::sqrt(random.generateDouble());
    const QPointF open = flight.from + QPointF(std::cos(angle), std::sin(angle)) * distance;
    Tween::scale(icon, way.burst, way.firstScale, way.burstScale).method(TweenMethod::easeOutBack);
    co_await ended(Tween::worldPosition(icon, way.burst, flight.from, open).method(TweenMethod::easeOutBack));
    co_await animate(icon, flight.target, way.flight, way.turn);
    // If the icon went with its target, there is no sound and no `onLanded`.
    if (!icon) co_return;

    the<AudioManager>().playProgressHit();
    if (flight.onLanded) flight.onLanded(index);
}
