#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

/**
 * One die of the player's.
 *
 * While `rolling` it spins freely, for as long as the server takes. When that ends, `value` is the face on which it has to
 * land within `landingTime`. A value that changes without a roll just lies there, as after a restart of the game.
 */
class Dice : public QObject {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(int value MEMBER value NOTIFY changed) ///< 1 to 6; 0: it isn't on the table
    Q_PROPERTY(bool saved MEMBER saved NOTIFY changed) ///< held: it won't be rolled
    Q_PROPERTY(bool rolling MEMBER rolling NOTIFY changed)

public:
    using QObject::QObject;

    int value = 0;
    bool saved = false;
    bool rolling = false;
    static constexpr double landingTime = 0.28; ///< seconds

signals:
    void changed();
};
