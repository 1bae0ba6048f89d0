#pragma once

#include "frames.h"
#include "game.h"
#include "routine.h"

#include <QObject>
#include <QQmlParserStatus>
#include <QtQml/qqmlregistration.h>

/**
 * Whatever lives in a game: it knows its game, may do something every frame and may run routines, which end with it.
 *
 * Declared in QML it starts when its declaration is complete; without QML, `Game::add` starts it. A single instance
 * takes its game in the constructor. Delete one that may be running a routine with `deleteLater`.
 */
class Component : public QObject, public QQmlParserStatus {
    Q_OBJECT
    Q_INTERFACES(QQmlParserStatus)
    QML_ANONYMOUS

public:
    explicit Component(QObject* parent = nullptr);
    explicit Component(Game& game, QObject* parent = nullptr);
    ~Component() override;

    Game& game() const { return *m_game; }
    template <class T> T& the() const { return m_game->the<T>(); }
    Clock& clock() const { return m_game->clock(); }

protected:
    /** Once, with all settings in place and before the first update. */
    virtual void start() { }
    /** Every frame; `delta` is its game time in seconds. */
    virtual void update(double delta) { Q_UNUSED(delta) }

    void classBegin() override;
    void componentComplete() override;

private:
    friend class Frames;
    friend class Game;
    friend struct RoutineState;
    friend class Routine;
    void join(Game& game);

    Game* m_game = nullptr;
    std::vector<std::shared_ptr<RoutineState>> m_routines;
};
