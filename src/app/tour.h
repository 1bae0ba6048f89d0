#pragma once

#include "engine/component.h"

class QQuickItem;
class QQuickWindow;

/**
 * Plays the game by itself, as somebody would who sees it for the first time, and saves pictures. It is a short trip
 * through the real programs, in real time; every screen is seen by the walks in tests.
 *
 * It knows only what a player has: it looks for a control by its name, waits until it can be tapped and taps it where it
 * is. When something doesn't come in time it saves what there is instead, and the program ends with an error.
 */
class Tour : public Component {
    Q_OBJECT

public:
    /** The next day it goes on with the match that it has begun on the first one. */
    Tour(Game& game, QQuickWindow& window, const QString& folder, bool isNextDay);

private:
    Routine firstDay();
    Routine secondDay();
    Routine takeWhatGreets(); ///< a new day brings gifts
    /** Does what the tutorials' character points at, and plays a turn where it leaves the player alone. */
    Routine learn();
    /** Waits until a control is in sight and taps it. */
    Routine tap(QString name);
    Routine tapAt(QPointF place);
    /** Waits until something is in sight and saves the picture, a moment later when all has come to rest. */
    Routine see(QString name);
    Routine wait(QString name);
    QQuickItem* find(const QString& name) const;
    QString wayOn() const;
    void save(const QString& name);

    QQuickWindow& m_window;
    const QString m_folder;
    int m_pictures = 0;
};
