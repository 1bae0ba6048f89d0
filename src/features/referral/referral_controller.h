#pragma once

#include "engine/component.h"

/** How many rewards for friends wait on the platform. It is asked anew whenever the player comes back from there. */
class ReferralController : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int amount MEMBER m_amount NOTIFY amountChanged)

public:
    using Component::Component;

signals:
    void amountChanged();

protected:
    void start() override;

private:
    Routine getIndicator();

    int m_amount = 0;
};
