#pragma once

#include "attribution_service.h"
#include "wire/server_object.h"

/** Tells the server where this installation came from, until it confirms; and the attribution service what players reach. */
class AttributionTracker : public Component {
    Q_OBJECT

public:
    explicit AttributionTracker(Game& game);

    void setPushToken(const QString& token) { m_service.setPushToken(token); }
    void logLevelEvent(int level) { logEvent(QStringLiteral("level%1_reached").arg(level)); }
    void logEvent(const QString& name) { m_service.logEvent(name); }

signals:
    /** The server's answer may bring what is meant for players of this origin: other ads, a tournament. */
    void answered(const ServerObjectMap& reply);

private:
    void syncUserAcquisitionData(const Attribution& attribution);
    void send();

    AttributionService& m_service;
};
