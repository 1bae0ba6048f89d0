#pragma once

#include "engine/component.h"

/** Like `IdleMotion`, but all of these take turns: a dozen icons that each want to be seen would be a fairground. */
class RailMotion : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool running MEMBER running)

public:
    using Component::Component;

    bool running = true;

signals:
    void play(); ///< for a motion of at most a second

protected:
    void start() override;
};
