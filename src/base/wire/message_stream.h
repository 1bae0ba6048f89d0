#pragma once

#include "server_object.h"

#include <optional>

class QIODevice;

namespace Wire {

/** One message of the realtime connection. Its kind says which keys its body has. */
struct Message {
    enum Kind : qint8 {
        // About the socket
        Hello, ///< the client comes, or comes back: session (empty when new)
        Welcome, ///< the server lets it in: session
        Gone, ///< … or has no such session any more
        Ping, ///< is there anybody?
        Seen, ///< there is
        Bye, ///< the client ends the session
        // Numbered, so that each arrives once
        Login, ///< user, password, zone
        LoggedIn, ///< user
        LoginRefused, ///< code, message
        Logout,
        LoggedOut,
        Request, ///< handler, params
        Response, ///< cmd, params; answers (the number of the request, or 0 in a push; some servers don't say)
    };

    Kind kind = Ping;
    qint64 number = 0; ///< from 1 up in each direction; 0 for what is about the socket
    qint64 seen = 0; ///< the last number that its sender has received
    ServerObjectMap body;
};

/**
 * Whole messages out of and into a socket: the length in four bytes, then the message.
 *
 * The peer may be hostile: what is too long or no message is an error, which stays, and nothing is read after it.
 */
class MessageStream {
public:
    /** A socket that keeps this many unread bytes can hold any message; more it needn't take in. */
    static const qint64 readBuffer;

    explicit MessageStream(QIODevice& device)
        : m_device(&device)
    {
    }

    void write(const Message& message);
    /** The next message, once all of it is there. */
    std::optional<Message> read();
    const QString& error() const { return m_error; }

private:
    QIODevice* m_device;
    QString m_error;
};

}
