#pragma once

#include <QDateTime>
#include <algorithm>

/** Unix milliseconds from the server, kept within the calendar: one can reckon with them without an overflow. */
inline qint64 boundedUnixTime(qint64 milliseconds)
{
    constexpr qint64 endOfYear9999 = 253402300799999;
    return std::clamp<qint64>(milliseconds, 0, endOfYear9999);
}

inline QDateTime fromUnixTime(qint64 milliseconds)
{
    return QDateTime::fromMSecsSinceEpoch(boundedUnixTime(milliseconds), Qt::UTC);
}
