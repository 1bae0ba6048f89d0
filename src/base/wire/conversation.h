#pragma once

#include "message_stream.h"

#include <deque>

namespace Wire {

/**
 * What a client and a server say to each other in one session, seen from either side.
 *
 * It outlives its sockets: what the peer hasn't confirmed is kept, and after a reconnection both tell how far they have
 * received and go on from there. So every message that is sent arrives once and in order, or the session ends.
 */
class Conversation {
public:
    /** Goes on over another socket. Until `resume` only greetings pass. */
    void attach(QIODevice& socket);
    /** The greetings are over and the peer has seen that much: it gets the rest, and from now on everything at once. */
    void resume(qint64 seenByPeer);
    void detach() { m_stream.reset(); }

    /** Gives the message's number. */
    qint64 send(Message::Kind kind, const ServerObjectMap& body = {});
    /** For what is about the socket: unnumbered, and forgotten when there is none. */
    void tell(Message::Kind kind, const ServerObjectMap& body = {});

    /** The next message for this side. Read on until there is none: then the peer is told what has been received. */
    std::optional<Message> receive();
    int received() const { return m_received; } ///< whole messages of any kind: nothing less is a sign of life
    /** Why this peer can't be listened to any longer. */
    const QString& error() const { return m_error; }

    /** How far it has come, for one that is to go on in another process; nothing while something is on its way. */
    std::optional<ServerObjectMap> save() const;
    void restore(const ServerObjectMap& saved);

private:
    void confirm(qint64 seenByPeer);

    std::optional<MessageStream> m_stream;
    QString m_error;
    bool m_resumed = false;
    bool m_owesAnswer = false;
    int m_received = 0;
    qint64 m_sent = 0;
    qint64 m_seen = 0;
    std::deque<Message> m_unconfirmed;
};

}
