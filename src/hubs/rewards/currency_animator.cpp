#include "currency_animator.h"

#include "engine/canvas.h"
#include "engine/random.h"
#include "engine/tween.h"
#include "kit/audio_manager.h"

#include <QQmlComponent>
#include <QQuickWindow>
#include <QScopeGuard>
#include <numbers>

/** How one icon goes: it waits, bursts out, waits for its turn and flies. Times in seconds. */
struct CurrencyAnimator::Way {
    double start;
    double burst;
    double radius;
    double turn;
    double flight;
    TweenMethod method;
    double firstScale, burstScale, lastScale;
};

CurrencyAnimator::CurrencyAnimator(Game& game)
    : Component(game)
{
}

namespace {

/** Those that fly together; they are stopped with whoever waits for them. */
struct Icons : std::vector<Routine> {
    ~Icons()
    {
        for (Routine& icon : *this)
            icon.stop();
    }
};

}

Routine CurrencyAnimator::spawnAndAnimateCurrencies(Flight flight)
{
    Icons icons;
    for (int i = 0; i < flight.count; ++i)
        icons.push_back(flyOne(flight, i, { 0, 0.45, 250, 0.1 * (i + 1), 0.65, TweenMethod::easeInBack, 0.5, 1.1, 0.5 }));
    for (const Routine& icon : icons)
        co_await ended(icon);
}

Routine CurrencyAnimator::startRewardParticle(Flight flight)
{
    const double half = (flight.count == 1 ? 1.5 : 1) / 2;
    Icons icons;
    for (int i = 0; i < std::min(flight.count, 8); ++i)
        icons.push_back(flyOne(flight, i, { 0.1 * i, half, 50, 0, half, TweenMethod::easeIn, 1, 1, 1 }));
    for (const Routine& icon : icons)
        co_await ended(icon);
}

Routine CurrencyAnimator::animate(Flight flight, double scale)
{
    co_await flyOne(flight, 0, { 0, 0.4, 0, 0.4, 0.65, TweenMethod::easeInBack, scale - 0.4, scale, 1 });
}

/** It dies with its target. */
static QPointer<QQuickItem> createIcon(const QString& picture, QQuickItem& target)
{
    QQmlComponent component(qmlEngine(&target), QUrl("qrc:/qt/qml/Brisundal/Rewards/FlyingIcon.qml"));
    auto* icon = qobject_cast<QQuickItem*>(component.createWithInitialProperties({ { "name", picture } }));
    icon->setParent(&target);
    icon->setParentItem(target.window()->contentItem());
    return icon;
}

Routine CurrencyAnimator::flyOne(Flight flight, int index, Way way)
{
    co_await seconds(way.start);
    if (!flight.target || !flight.target->window()) co_return;
    const QPointer<QQuickItem> icon = createIcon(flight.picture, *flight.target);
    const auto atTheEnd = qScopeGuard([icon] {
        if (!icon) return;
        icon->setVisible(false);
        icon->deleteLater();
    });
    Canvas::setWorldPosition(*icon, flight.from);
    icon->setScale(way.firstScale);

    auto& random = the<Random>();
    const double angle = random.generateDouble() * 2 * std::numbers::pi;
    const double distance = way.radius * std::sqrt(random.generateDouble());
    const QPointF open = flight.from + QPointF(std::cos(angle), std::sin(angle)) * distance;
    Tween::scale(icon, way.burst, way.firstScale, way.burstScale).method(TweenMethod::easeOutBack);
    co_await ended(Tween::worldPosition(icon, way.burst, flight.from, open).method(TweenMethod::easeOutBack));
    co_await seconds(way.turn);
    if (!icon) co_return;
    Tween::scale(icon, way.flight, way.lastScale).method(way.method);
    co_await ended(Tween::worldPosition(icon, way.flight, Canvas::worldPosition(*flight.target)).method(way.method));
    if (!icon) co_return;

    the<AudioManager>().playProgressHit();
    Tween::scale(flight.target, 0.03, 1, 1.1).loopStyle(TweenLoop::pingpong);
    if (flight.onLanded) flight.onLanded(index);
}
