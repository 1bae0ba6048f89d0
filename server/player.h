#pragma once

#include "wire/conversation.h"

#include <QPointer>
#include <QTcpSocket>

class LocalServer;

/**
 * Somebody who plays through this server, from the first greeting to the end of the session.
 *
 * Who it is comes from its login alone. It outlives its sockets: what is sent to a player who is away arrives on return.
 */
class Player {
public:
    explicit Player(LocalServer& server)
        : m_server(server)
    {
    }

    LocalServer& server() const { return m_server; }
    const QString& userName() const { return m_userName; }
    /** The account's id; none in the sign-up zone, where a user name is only a claim. */
    std::optional<int> id() const { return m_id; }
    bool hasAccount() const { return m_id.has_value(); }

    /** A reply, or a push that nobody asked for. */
    void send(const QString& cmd, const ServerObjectMap& params);

private:
    friend class LocalServer;

    /** Sends what answers to a name, unless that is to go wrong. */
    void answer(const QString& name, Wire::Message::Kind kind, const ServerObjectMap& body = {});

    LocalServer& m_server;
    QString m_userName;
    std::optional<int> m_id;
    Wire::Conversation m_conversation;
    QPointer<QTcpSocket> m_socket;
    std::optional<qint64> m_keptUntil; ///< while it is away
};
