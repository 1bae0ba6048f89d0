#include "doorkeeper.h"

#include "timetable.h"

static constexpr int mostGuests = 100;
static constexpr Timetable::Duration longestStay = std::chrono::minutes(1);

Doorkeeper::Doorkeeper(Timetable& time)
    : m_time(time)
{
}

void Doorkeeper::letIn(QTcpSocket& guest)
{
    m_guests.removeAll(nullptr);
    if (m_guests.size() == mostGuests) m_guests.takeFirst()->abort();
    m_guests << &guest;
    m_time.after(longestStay, [this, guest = QPointer(&guest)] {
        if (guest && m_guests.contains(guest)) guest->disconnectFromHost(); // once it has all that was meant for it
    });
}
