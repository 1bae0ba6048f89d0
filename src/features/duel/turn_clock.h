#pragma once

#include "engine/component.h"

/** The countdown of a duel's turns, and both sides' missed ones. It goes by real time: the rival doesn't pause. */
class TurnClock : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool running MEMBER m_running NOTIFY changed)
    Q_PROPERTY(bool playerTurn READ isPlayerTurn NOTIFY changed)
    Q_PROPERTY(bool warning MEMBER m_warning NOTIFY changed) ///< the player's last third has begun
    Q_PROPERTY(double fill MEMBER m_fill NOTIFY ticked) ///< from 1 to 0
    Q_PROPERTY(int secondsLeft MEMBER m_secondsLeft NOTIFY ticked)
    Q_PROPERTY(int maxTimeouts MEMBER m_maxTimeouts NOTIFY changed)
    Q_PROPERTY(int playerTimeouts MEMBER m_playerTimeouts NOTIFY changed)
    Q_PROPERTY(int rivalTimeouts MEMBER m_rivalTimeouts NOTIFY changed)

public:
    explicit TurnClock(Game& game);
    static TurnClock* create(QQmlEngine* engine, QJSEngine*) { return singleFor<TurnClock>(engine); }

    void init(int roundTime, int maxTimeouts);
    /** After the delay it counts down what is left of a turn of which so many seconds are used. */
    void startRound(bool playerTurn, double used, double delay);
    void stop();
    void resume(); ///< the same turn, towards the same end
    void showTimeouts(int player, int rival);

    bool isPlayerTurn() const { return m_playerTurn; }
    bool isRunning() const { return m_running; }

signals:
    void changed();
    void ticked();
    void began();
    void timeUp(double overrun);

private:
    Routine countDown(double delay);

    int m_roundTime = 1;
    double m_end = 0; ///< in real time
    bool m_playerTurn = false;
    bool m_running = false;
    bool m_warning = false;
    double m_fill = 0;
    int m_secondsLeft = 0;
    int m_maxTimeouts = 0, m_playerTimeouts = 0, m_rivalTimeouts = 0;
    Routine m_counting;
};
