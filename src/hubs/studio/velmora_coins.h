#pragma once

#include "data/resource_holders.h"
#include "engine/component.h"

/** The player's coins of the studio. They are won here and spent here or on the platform, which knows the balance best. */
class VelmoraCoins : public Component {
    Q_OBJECT
    QML_NAMED_ELEMENT(StudioCoins)
    QML_SINGLETON
    Q_PROPERTY(NumericUserResource* holder MEMBER holder CONSTANT)

public:
    explicit VelmoraCoins(Game& game);
    static VelmoraCoins* create(QQmlEngine* engine, QJSEngine*) { return singleFor<VelmoraCoins>(engine); }

    /** Takes over the platform's balance, if that can be had. */
    Routine getCoin();

    NumericUserResource* const holder;
};
