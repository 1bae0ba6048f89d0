#pragma once

#include "wire/server_object.h"

#include <map>

/**
 * Damages what the server sends, for `Situations::damage`. Each time that a message passes, it is another of its keys,
 * also of the records in it, that is missing, of another type, or absurd. Every key gets its turn before one gets a
 * second, without anybody listing messages.
 */
class Damage {
public:
    explicit Damage(quint32 seed)
        : m_seed(seed)
    {
    }

    ServerObjectMap damaged(const QString& name, const ServerObjectMap& message);

    const QStringList& done() const { return m_done; } ///< in words

private:
    quint32 m_seed;
    std::map<QString, quint32> m_turns; ///< by message and key
    QStringList m_done;
};
