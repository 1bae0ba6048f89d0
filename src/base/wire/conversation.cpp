/*
 * Numbers outgoing messages and keeps them until the peer's `seen` covers them, so that another
 * socket can go on where the last one stopped. After `attach` the greetings pass by `tell`;
 * `resume` then repeats what is unconfirmed and opens the way for numbered messages.
 */
#include "conversation.h"

using namespace Wire;

void Conversation::attach(QIODevice& socket)
{
    m_stream.emplace(socket);
    m_resumed = false;
}

void Conversation::resume(qint64 seenByPeer)
{
    m_resumed = true;
    confirm(seenByPeer);
    for (Message& message : m_unconfirmed) {
        // The count noted when the message was queued may be outdated by now.
        message.seen = m_seen;
        m_stream->write(message);
    }
}

qint64 Conversation::send(Message::Kind kind, const ServerObjectMap& body)
{
    // Queued even without a socket: `resume` writes it later.
    m_unconfirmed.push_back({ kind, ++m_sent, m_seen, body });
    if (m_stream && m_resumed) m_stream->write(m_unconfirmed.back());
    return m_sent;
}

void Conversation::tell(Message::Kind kind, const ServerObjectMap& body)
{
    if (m_stream) m_stream->write({ kind, 0, m_seen, body });
}

std::optional<Message> Conversation::receive()
{
    while (m_stream && m_error.isEmpty()) {
        std::optional<Message> message = m_stream->read();
        if (!message) {
            m_error = m_stream->error();
            break;
        }
        ++m_received;
        confirm(message->seen);
        // `Seen` is never answered, or both sides would confirm confirmations without end.
        if (message->kind == Message::Seen) continue;
        if (message->kind == Message::Ping) {
            m_owesAnswer = true;
            continue;
        }
        if (message->number) {
            // After 4 only 5 will do: a gap or a repeat ends the listening for good, since nothing
            // here clears `m_error`.
            if (!m_resumed || message->number != m_seen + 1) {
                m_error = QStringLiteral("message %1 after %2").arg(message->number).arg(m_seen);
                break;
            }
            m_seen = message->number;
            m_owesAnswer = true;
        }
        return message;
    }
    // One `Seen` answers everything read in this round.
    if (std::exchange(m_owesAnswer, false)) tell(Message::Seen);
    return {};
}

void Conversation::confirm(qint64 seenByPeer)
{
    while (!m_unconfirmed.empty() && m_unconfirmed.front().number <= seenByPeer)
        m_unconfirmed.pop_front();
}

std::optional<ServerObjectMap> Conversation::save() const
{
    if (!m_unconfirmed.empty()) return {};
    return ServerObjectMap().put("sent", m_sent).put("seen", m_seen);
}

void Conversation::restore(const ServerObjectMap& saved)
{
    m_sent = saved.get<qint64>("sent");
    m_seen = saved.get<qint64>("seen");
}
