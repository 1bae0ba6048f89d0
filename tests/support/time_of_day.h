#pragma once

#include "server/core/server.h"

#include <QDateTime>

/** Moves on to that hour of the next day, where the server stands. */
inline void waitUntil(Server& server, int hour)
{
    const QDateTime tomorrow(server.today().addDays(1), QTime(hour, 0));
    server.moveOn(std::chrono::milliseconds(tomorrow.toMSecsSinceEpoch() - server.now()));
}
