#pragma once

#include "data/tournament_kinds.h"
#include "engine/component.h"

#include <QDateTime>

/**
 * Whether golden nights are open, and the way in.
 *
 * The login tells how things stand and until when; from there on open and closed hours take turns by the game's own count.
 */
class GoldenNights : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool running READ getGoldenNightState NOTIFY changed)
    Q_PROPERTY(QDateTime endTime MEMBER m_endTime NOTIFY changed) ///< of the state that holds; invalid when nobody knows
    Q_PROPERTY(QString startText READ startText NOTIFY changed) ///< "Opens at 9 pm"

public:
    explicit GoldenNights(Game& game)
        : Component(game)
    {
    }
    static GoldenNights* create(QQmlEngine* engine, QJSEngine*) { return singleFor<GoldenNights>(engine); }

    /** From the server variables "gn_running" and "gn_end_time", in Unix seconds. */
    void readState();
    bool getGoldenNightState() const { return m_running; }
    QString startText() const;
    TournamentClass terms() const;

    /** The tables, or when they will open. The location tells analytics where the player comes from. */
    Q_INVOKABLE void onClickGoldenNights(const QString& location);

signals:
    void changed();

private:
    Routine cycle();

    bool m_running = false;
    QDateTime m_endTime;
    Routine m_cycle;
};
