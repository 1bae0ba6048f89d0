#pragma once

#include "routine.h"

#include <QColor>
#include <QPointer>
#include <QQuickItem>

enum class TweenMethod { linear, easeIn, easeOut, easeInOut, easeOutIn, easeInBack, easeOutBack };

enum class TweenLoop {
    normal, ///< there
    pingpong, ///< there and back
    mirror, ///< the same
};

/**
 * A short motion of one property of one item. Start it and forget it: it ends by itself or with its item.
 *
 *     Tween::scale(button, 0.2, 1.15).loopStyle(TweenLoop::pingpong).delay(0.4);     // from its present scale
 *     co_await Tween::alpha(panel, 0.2, 0, 1).method(TweenMethod::easeOut);          // from 0 to 1
 *
 * Settings count when they are made in the same frame. Until the delay is over nothing is written, not even the start.
 * Places and angles are those of Canvas. Two tweens of one property fight each other: `stop` the first.
 */
class Tween : public Routine {
public:
    /** A property; calling it starts a tween of so many seconds, from the present value or from a given one. */
    template <class T> struct Of {
        Tween operator()(QQuickItem* item, double duration, const T& to) const;
        Tween operator()(QQuickItem* item, double duration, const T& from, const T& to) const;

        T (*present)(const QQuickItem&);
        void (*apply)(QQuickItem&, const T&);
    };

    static const Of<QPointF> position, anchoredPosition, anchoredPosition3D; ///< all the same: an item has no depth
    static const Of<QPointF> worldPosition;
    static const Of<QSizeF> size;
    static const Of<double> rotation, scale, alpha;
    /** Of an item that has a colour, whose alpha stays. */
    static const Of<QColor> color;
    /** Shows or hides the item; with duration 0 as soon as the delay is over. Its start is hidden unless given. */
    static const Of<bool> enable;
    /** Puts the item under another one without moving it on the screen. */
    static const Of<QPointer<QQuickItem>> parent;

    Tween& method(TweenMethod method) { return set(&Settings::method, method); }
    Tween& delay(double seconds) { return set(&Settings::delay, seconds); }
    Tween& loopStyle(TweenLoop style) { return set(&Settings::loopStyle, style); }
    Tween& loopCount(int count) { return set(&Settings::loopCount, count); } ///< 0: without end
    Tween& ignoreTimeScale(bool ignore) { return set(&Settings::ignoreTimeScale, ignore); }
    Tween& onStart(std::function<void()> action) { return set(&Settings::onStart, action); }
    /** Each frame, with the part of the way that is over in time. */
    Tween& onUpdate(std::function<void(double ratio)> action) { return set(&Settings::onUpdate, action); }
    /** Not when the tween is stopped or its item dies. */
    Tween& onFinish(std::function<void()> action) { return set(&Settings::onFinish, action); }

private:
    struct Settings {
        TweenMethod method = TweenMethod::linear;
        double delay = 0;
        TweenLoop loopStyle = TweenLoop::normal;
        int loopCount = 1;
        bool ignoreTimeScale = true;
        std::function<void()> onStart, onFinish;
        std::function<void(double)> onUpdate;
    };
    using Show = std::function<void(QQuickItem&, double part)>;

    Tween(QQuickItem& item, double duration, bool showsStart, Show show);
    static Routine play(Component& owner, QPointer<QQuickItem> item, double duration, bool showsStart, Show show,
        std::shared_ptr<const Settings> settings);

    template <class T> Tween& set(T Settings::* setting, const T& value)
    {
        (*m_settings).*setting = value;
        return *this;
    }

    std::shared_ptr<Settings> m_settings = std::make_shared<Settings>();
};

/** Whoever waits is stopped when the item dies, but the tween goes on when whoever waits is stopped. */
inline EndingWait operator co_await(const Tween& tween)
{
    return { tween.state(), false };
}
