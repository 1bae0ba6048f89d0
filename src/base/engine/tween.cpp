#include "tween.h"

#include "canvas.h"
#include "component.h"
#include "motion.h"

#include <QEasingCurve>
#include <QQmlProperty>
#include <cmath>

static QEasingCurve curve(TweenMethod method)
{
    static const QEasingCurve::Type types[] = { QEasingCurve::Linear, QEasingCurve::InCubic, QEasingCurve::OutCubic,
        QEasingCurve::InOutCubic, QEasingCurve::OutInCubic, QEasingCurve::InBack, QEasingCurve::OutBack };
    return types[int(method)];
}

/** What an item's tweens belong to, so that they end with it. */
static Component& ownerAt(QQuickItem& item)
{
    static const QString name = QStringLiteral("tweens");
    if (auto* known = item.findChild<Component*>(name, Qt::FindDirectChildrenOnly)) return *known;
    auto owner = std::make_unique<Component>(&item);
    owner->setObjectName(name);
    return Game::of(&item).add(std::move(owner));
}

Tween::Tween(QQuickItem& item, double duration, bool showsStart, Show show)
{
    Routine::operator=(play(ownerAt(item), &item, duration, showsStart, std::move(show), m_settings));
}

Routine Tween::play(Component& owner, QPointer<QQuickItem> item, double duration, bool showsStart, Show show,
    std::shared_ptr<const Settings> settings)
{
    const Clock& clock = owner.clock();
    double last = clock.time();
    co_await nextFrame(); // the settings are still being made
    const Settings its = *settings;
    if (its.ignoreTimeScale) last = clock.realTime(); // building what moves may have taken long

    bool started = false;
    for (double age = -its.delay;; co_await nextFrame()) {
        const double now = its.ignoreTimeScale ? clock.realTime() : clock.time();
        age += std::min(now - last, 1.0); // after a stall it goes on where it was, it doesn't jump
        last = now;
        if (age < 0) continue;

        if (!std::exchange(started, true)) {
            if (showsStart) show(*item, 0);
            if (its.onStart) its.onStart();
        }
        const int passes = its.loopStyle == TweenLoop::normal ? 1 : 2;
        const bool over = its.loopCount > 0 && age >= duration * passes * its.loopCount;
        const double way = over ? passes : std::fmod(age / duration, passes);
        const double ratio = way > 1 ? 2 - way : way; // from 1 on it's on its way back
        if (its.onUpdate) its.onUpdate(ratio);
        if (!item) continue; // an action deleted it, so this routine ends with its next wait
        show(*item, curve(its.method).valueForProgress(ratio));
        if (over) break;
    }
    if (its.onFinish) its.onFinish();
}

// ---- what lies between two values

using Motion::between;

static bool between(bool from, bool to, double part)
{
    return between<double>(from, to, part) > 0.5;
}

static QColor between(const QColor& from, const QColor& to, double part)
{
    const auto mix = [part](float from, float to) { return std::clamp(between(from, to, part), 0.f, 1.f); };
    return QColor::fromRgbF(mix(from.redF(), to.redF()), mix(from.greenF(), to.greenF()), mix(from.blueF(), to.blueF()));
}

static QPointer<QQuickItem> between(const QPointer<QQuickItem>&, const QPointer<QQuickItem>& to, double)
{
    return to;
}

template <class T> static auto way(void (*apply)(QQuickItem&, const T&), const T& from, const T& to)
{
    return [=](QQuickItem& item, double part) { apply(item, between(from, to, part)); };
}

template <class T> Tween Tween::Of<T>::operator()(QQuickItem* item, double duration, const T& to) const
{
    return Tween(*item, duration, false, way(apply, present(*item), to));
}

template <class T> Tween Tween::Of<T>::operator()(QQuickItem* item, double duration, const T& from, const T& to) const
{
    return Tween(*item, duration, true, way(apply, from, to));
}

template struct Tween::Of<bool>;
template struct Tween::Of<double>;
template struct Tween::Of<QColor>;
template struct Tween::Of<QPointF>;
template struct Tween::Of<QPointer<QQuickItem>>;
template struct Tween::Of<QSizeF>;

// ---- the properties

static QColor color(const QQuickItem& item)
{
    return item.property("color").value<QColor>();
}

static void setColor(QQuickItem& item, const QColor& value)
{
    QColor solid = value;
    solid.setAlphaF(color(item).alphaF());
    QQmlProperty::write(&item, QStringLiteral("color"), solid); // which does nothing where there is no colour
}

static void setParent(QQuickItem& item, const QPointer<QQuickItem>& parent)
{
    if (!parent || parent == item.parentItem()) return;
    const QPointF place = Canvas::worldPosition(item);
    item.setParentItem(parent);
    Canvas::setWorldPosition(item, place);
}

template <class T> using Property = const Tween::Of<T>;
Property<QPointF> Tween::position { Canvas::position, Canvas::setPosition };
Property<QPointF> Tween::anchoredPosition { Canvas::position, Canvas::setPosition };
Property<QPointF> Tween::anchoredPosition3D { Canvas::position, Canvas::setPosition };
Property<QPointF> Tween::worldPosition { Canvas::worldPosition, Canvas::setWorldPosition };
Property<QSizeF> Tween::size { [](auto& item) { return item.size(); }, [](auto& item, auto& to) { item.setSize(to); } };
Property<double> Tween::rotation { Canvas::rotation, [](auto& item, auto& to) { Canvas::setRotation(item, to); } };
Property<double> Tween::scale { [](auto& item) { return item.scale(); }, [](auto& item, auto& to) { item.setScale(to); } };
Property<double> Tween::alpha { [](auto& it) { return it.opacity(); }, [](auto& it, auto& to) { it.setOpacity(to); } };
Property<QColor> Tween::color { ::color, setColor };
Property<bool> Tween::enable { [](auto&) { return false; }, [](auto& item, auto& to) { item.setVisible(to); } };
Property<QPointer<QQuickItem>> Tween::parent { [](auto&) { return QPointer<QQuickItem>(); }, setParent };
