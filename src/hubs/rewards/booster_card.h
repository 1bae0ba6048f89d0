#pragma once

#include <QObject>

/** What a score booster shows, on a card or around a portrait. */
struct BoosterCard {
    Q_GADGET
    Q_PROPERTY(int multiplier MEMBER multiplier CONSTANT)
    Q_PROPERTY(int gemCost MEMBER gemCost CONSTANT)
    Q_PROPERTY(int index MEMBER index CONSTANT)

public:
    int multiplier = -1; ///< below 0: there is no booster
    int gemCost = 0;
    int index = 0; ///< among its like; the higher, the livelier it looks

    explicit operator bool() const { return multiplier >= 0; }
};
