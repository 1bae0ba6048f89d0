#pragma once

#include "server_object.h"

#include <QByteArray>
#include <optional>

/** How messages become bytes: CBOR, with tags for the widths of numbers. What comes in may be hostile. */
namespace Wire {

inline constexpr int maxMessage = 4 * 1024 * 1024; ///< bytes
inline constexpr int maxDepth = 32;
inline constexpr int maxValues = 100'000; ///< at all depths together; it bounds the memory that a message can take

QByteArray encode(const ServerObjectMap& map);

/** Nothing when the bytes are no message; `why` then tells. Memory is taken for what is there, never for what is promised.
 */
std::optional<ServerObjectMap> decode(const QByteArray& bytes, QString* why = nullptr);

/** For the log: readable, with passwords, tokens, codes, phone numbers, e-mails and national ids masked at every depth. */
QString dump(const ServerObjectMap& map);

}
