#pragma once

#include "wire/server_object.h"

#include <QRandomGenerator>

/**
 * For whole numbers whose width the protocol leaves open: each is sent as an int, a long or a double by turns, so that no
 * game can rely on one of them.
 */
class OpenWidths {
public:
    ServerObjectMap vary(const QString& message, ServerObjectMap keys);

private:
    ServerValue vary(const QString& message, const ServerValue& value);
    ServerValue inAnyWidth(qint64 number);

    QRandomGenerator m_turns { 1 }; ///< apart from all other chance, which so stays the same when a message changes
};
