#pragma once

#include "engine/component.h"

/** What has brought this installation about. */
struct Attribution {
    QString ad, adSet, campaign, source, status;

    template <class Fields> void fields(Fields& field)
    {
        field("acquisition_ad", ad);
        field("acquisition_ad_set", adSet);
        field("acquisition_campaign", campaign);
        field("acquisition_source", source);
        field("acquisition_status", status);
    }
};

/** The service that knows it. This one stands in: to it every installation on the local server came by itself. */
class AttributionService : public Component {
    Q_OBJECT

public:
    using Component::Component;

    virtual void begin();
    virtual void setPushToken(const QString&) { }
    virtual void logEvent(const QString& name);

signals:
    void userIdKnown(const QString& id);
    void attributionChanged(const Attribution& attribution);
};
