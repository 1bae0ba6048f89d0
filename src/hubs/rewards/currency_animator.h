#pragma once

#include "engine/component.h"
#include "engine/tween.h"

#include <QPointer>
#include <QQuickItem>

/** A picture over the scene or dialog of its target, for as long as this lives. It dies with its target. */
class FlyingIcon : public QPointer<QQuickItem> {
public:
    FlyingIcon(const QString& picture, QQuickItem& target, const QPointF& place, int size = 120);
    ~FlyingIcon();
    Q_DISABLE_COPY(FlyingIcon)
};

/** How an icon flies. Times in seconds. */
struct CurrencyAnimationOptions {
    double currencyDuration = 0.65;
    double currencyEndScale = 0.5;
    TweenMethod method = TweenMethod::easeInBack;
    double targetEndScale = 1.1; ///< to which its target jumps; 1: not at all
    double targetScaleDuration = 0.03; ///< each way
};

/**
 * Lets icons burst out of a point and fly into a counter, which they make jump:
 *
 *     const CurrencyAnimator::Flight tokens { "token_race", 3, from, counter };
 *     co_await the<CurrencyAnimator>().spawnAndAnimateCurrencies(tokens);
 *
 * All functions end when the last icon has landed. That is at once when there is nothing to fly or nowhere to fly to.
 */
class CurrencyAnimator : public Component {
    Q_OBJECT

public:
    struct Flight {
        QString picture;
        int count;
        QPointF from; ///< in the scene, see `Canvas`
        QPointer<QQuickItem> target;
        std::function<void(int index)> onLanded {};
    };

    explicit CurrencyAnimator(Game& game);

    bool isFlying() const { return m_underway.use_count() > 1; }
    /** All at once into the open, then one after the other to the counter. */
    Routine spawnAndAnimateCurrencies(Flight flight);
    /** For small gains within a screen: a few icons that hurry along. `count` is the amount; no more than 8 fly. */
    Routine startRewardParticle(Flight flight);
    /** One icon from where it is, after a delay, without a sound. */
    Routine animate(
        QPointer<QQuickItem> icon, QPointer<QQuickItem> target, CurrencyAnimationOptions options = {}, double delay = 0);

private:
    struct Way;
    Routine flyOne(Flight flight, int index, Way way);

    std::shared_ptr<void> m_underway = std::make_shared<char>(); ///< held by each flight
};
