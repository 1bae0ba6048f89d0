#pragma once

#include <QObject>
#include <QPoint>
#include <QVariantMap>
#include <QtQml/qqmlregistration.h>

/** The times, colours and geometry on which the board's rules and its views agree. */
class SnakeAndLadderDesignerData : public QObject {
    Q_OBJECT
    QML_NAMED_ELEMENT(BoardDesign)
    QML_SINGLETON
    Q_PROPERTY(double moveDuration MEMBER moveDuration CONSTANT)
    Q_PROPERTY(double slideDuration MEMBER slideDuration CONSTANT)
    Q_PROPERTY(double playerChangeSizeDuration MEMBER playerChangeSizeDuration CONSTANT)
    Q_PROPERTY(double multiPlayerScaleInOneCell MEMBER multiPlayerScaleInOneCell CONSTANT)

public:
    // Seconds
    static constexpr double firstWaitDuration = 0.35; ///< the dice tumble before the server is asked
    static constexpr double rollDuration = 0.5; ///< they land and are read
    static constexpr double moveDuration = 0.16; ///< a hop
    static constexpr double extraTime = 0.1; ///< between two hops
    static constexpr double slideDuration = 0.8; ///< along a snake or a ladder
    static constexpr double delayBetweenMove = 0.35;
    static constexpr double playerChangeSizeDuration = 1; ///< a piece makes room for others, or has the cell to itself

    static constexpr double multiPlayerScaleInOneCell = 0.5;

    /** The `color` of a slot, the `localizeKey` of its name, and its pictures `piece` and `mark`. They come round again. */
    Q_INVOKABLE static QVariantMap userInfo(int slot);
    /** The column and the row of a cell. Rows count from the first one, and every other runs backwards. */
    Q_INVOKABLE static QPoint placeOf(int index, int size);
    /** The middle of a cell on a board of side 1, whose first row is the lowest. */
    Q_INVOKABLE static QPointF middleOf(int index, int size);
};
