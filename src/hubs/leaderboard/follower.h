#pragma once

#include "engine/component.h"

/**
 * A number that glides after another, slower the nearer it is:
 *
 *     Follower { id: follower; target: place * height; speed: 0.1 }
 *     y: follower.position
 */
class Follower : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double target MEMBER target NOTIFY changed)
    Q_PROPERTY(double speed MEMBER speed NOTIFY changed)
    Q_PROPERTY(double position READ position NOTIFY moved)

public:
    using Component::Component;

    double target = 0;
    double speed = 0.1; ///< the part of the way that it goes in a sixtieth of a second

    double position() const { return m_position; }
    Q_INVOKABLE void immediate() { moveTo(target); }

signals:
    void changed();
    void moved();

protected:
    void start() override { immediate(); }
    void update(double delta) override;

private:
    void moveTo(double position);

    double m_position = 0;
};
