#pragma once

#include <QPointer>
#include <QTcpSocket>

class Timetable;

/**
 * Keeps a port open for everybody. Each connection takes one of the files that this program may have open, so nobody may
 * stay for long, and when too many have come the first of them has to go. Whoever still wants something comes again.
 */
class Doorkeeper {
public:
    explicit Doorkeeper(Timetable& time);

    void letIn(QTcpSocket& guest);
    /** This one stays for as long as it likes. */
    void trust(QTcpSocket& guest) { m_guests.removeOne(&guest); }

private:
    Timetable& m_time;
    QList<QPointer<QTcpSocket>> m_guests; ///< in the order of their coming
};
