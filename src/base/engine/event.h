#pragma once

#include <QObject>
#include <tuple>

/** Carries the calls of one Event, so that Qt's own connections do the work. */
class EventCarrier : public QObject {
    Q_OBJECT

signals:
    void raised(const void* values);
};

/**
 * A signal of any C++ class, templates included: whoever has it may raise it.
 *
 * Handlers run in the order in which they subscribed, and until their owner dies or unsubscribes; they may subscribe,
 * unsubscribe and delete each other while it is raised. A QObject of its own uses Qt's signals instead.
 */
template <class... Values> class Event {
public:
    template <class Handler> QMetaObject::Connection subscribe(const QObject* owner, Handler handler)
    {
        return QObject::connect(&m_carrier, &EventCarrier::raised, owner, [handler](const void* values) mutable {
            std::apply(handler, *static_cast<const std::tuple<const Values&...>*>(values));
        });
    }
    void unsubscribe(const QObject* owner) { m_carrier.disconnect(owner); }

    void raise(const Values&... values)
    {
        const std::tuple<const Values&...> all(values...);
        emit m_carrier.raised(&all);
    }

private:
    EventCarrier m_carrier;
};
