#pragma once

#include "engine/component.h"

#include <QPointer>
#include <QQuickItem>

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

    /** All at once into the open, then one after the other to the counter. */
    Routine spawnAndAnimateCurrencies(Flight flight);
    /** For small gains within a screen: a few icons that hurry along. `count` is the amount; no more than 8 fly. */
    Routine startRewardParticle(Flight flight);
    /** A single icon that swells to that scale where it is, and then flies. */
    Routine animate(Flight flight, double scale);

private:
    struct Way;
    Routine flyOne(Flight flight, int index, Way way);
};
