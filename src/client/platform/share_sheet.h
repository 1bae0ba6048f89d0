#pragma once

#include "engine/component.h"

/** Lets the player pass a text on to another program. This one stands in with the clipboard. */
class ShareSheet : public Component {
    Q_OBJECT

public:
    using Component::Component;

    virtual void share(const QString& text);
};
