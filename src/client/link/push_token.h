#pragma once

#include "engine/component.h"

/** Where push messages for this device go. The server is told of it once for each player. */
class PushToken : public Component {
    Q_OBJECT

public:
    explicit PushToken(Game& game);

    QString token() const; ///< empty when there is none
    /** For the device's push service. */
    void setToken(const QString& token);

private:
    void tellServer();
};
