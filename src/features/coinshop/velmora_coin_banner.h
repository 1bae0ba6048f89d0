#pragma once

#include "engine/component.h"

/** The coins on the home page. They are kept level with the platform's, whose shop a tap opens. */
class VelmoraCoinBanner : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool active READ isActive CONSTANT)
    Q_PROPERTY(bool waiting MEMBER m_waiting NOTIFY changed) ///< a tap has asked for the platform's token

public:
    using Component::Component;

    bool isActive() const;
    Q_INVOKABLE void onClick();

signals:
    void changed();

protected:
    void start() override;

private:
    void setWaiting(bool waiting);

    bool m_waiting = false;
    bool m_hasHeard = false; ///< of the platform's data, which come again with every home data
};
