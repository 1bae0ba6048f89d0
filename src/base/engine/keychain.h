#pragma once

#include "routine.h"

#include <QString>

/**
 * The device's own store for secrets, which the login to the device protects. It keeps one text for each name.
 *
 * Both operations bring the text that is now kept, empty when there is none. They end without a value when the store is
 * locked, refuses or doesn't exist, and may never end where nobody listens: whoever waits should set a limit.
 */
class Keychain {
public:
    virtual ~Keychain() = default;
    virtual Outcome<QString> read(const QString& name);
    virtual Outcome<QString> write(const QString& name, const QString& text);
};
