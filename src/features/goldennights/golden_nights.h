#pragma once

#include "data/tournament_kinds.h"
#include "engine/component.h"
#include "link/command.h"

#include <QDateTime>

/** The reply to "GetTournament". */
struct GoldenNightsTables {
    struct Status {
        int ticket = 0;
        qint64 played = 0; ///< with the free ticket

        template <class Fields> void fields(Fields& field)
        {
            field(required("realtime_ticket"), ticket);
            field(required("realtime_played"), played);
        }
    };

    qint64 clock = 0;
    Status userData {};
    std::vector<realtimeTableDataClass> tables;

    template <class Fields> void fields(Fields& field)
    {
        field(required("clock"), clock);
        field(required("userData"), userData);
        field("tables", goodOnes(tables));
    }
};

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

    Outcome<Answer<GoldenNightsTables>> getTables(Wait wait = Wait::None);
    // What the player has for an entrance, as those have told
    int ticket = 0;
    QDateTime freeFrom; ///< when the free ticket is ready
    static constexpr int freeTableId = 1; ///< the one that it is for
    bool hasFreeTicketFor(int tableId) const; ///< right now
    QDateTime freeTonight() const; ///< `freeFrom`; invalid when that comes after this night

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
