#pragma once

#include "engine/component.h"

#include <QHash>

struct PushMessage {
    QString from;
    QString body; ///< what the player reads
    QHash<QString, QString> data;
};

/** The device's push messages. This one stands in: the local server sends them over the game's own connection. */
class PushService : public Component {
    Q_OBJECT

public:
    using Component::Component;

    virtual void askPermission() { }
    /** Whether the service can be used. From then on it tells its token and messages. */
    virtual Outcome<bool> checkAndFixDependencies();
    virtual void subscribe(const QString& topic);
    virtual void unsubscribe(const QString& topic);

signals:
    void tokenReceived(const QString& token);
    void messageReceived(const PushMessage& message);

private:
    Routine begin(Promise<bool> available);
};
