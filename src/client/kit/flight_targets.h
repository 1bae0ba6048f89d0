#pragma once

#include "engine/component.h"

#include <QPointer>
#include <QQuickItem>

/**
 * Tells where rewards fly to: the counter that shows a resource, for as long as it is on the screen.
 *
 * Counters bring themselves (see `FlightTarget`), so what flies needs to know no screen. Resources go by the names of
 * their holders: "gem", "ticket", "exp".
 */
class FlightTargets {
public:
    /** Null when nothing that the player sees counts this resource. */
    QQuickItem* of(const QString& resource) const;

    void add(const QString& resource, QQuickItem* item) { m_items.insert(resource, item); }
    void remove(const QString& resource, const QObject* item);

private:
    QHash<QString, QPointer<QQuickItem>> m_items;
};

/** Makes the item in which it is declared a target: `Picture { name: "gem"; FlightTarget { resource: "gem" } }` */
class FlightTarget : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString resource MEMBER m_resource)

public:
    using Component::Component;
    ~FlightTarget() override;

protected:
    void start() override;

private:
    QString m_resource;
};
