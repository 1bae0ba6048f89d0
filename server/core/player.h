#pragma once

#include "wire/conversation.h"

#include <QPointer>
#include <QTcpSocket>

class Server;

/**
 * Somebody who plays through this server, from the first greeting to the end of the session.
 *
 * Who it is comes from its login alone. It outlives its sockets: what is sent to a player who is away arrives on return.
 */
class Player {
public:
    explicit Player(Server& server)
        : m_server(server)
    {
    }

    Server& server() const { return m_server; }
    const QString& userName() const { return m_userName; }
    /** The account's id; none in the sign-up zone, where a user name is only a claim. */
    std::optional<int> id() const { return m_id; }
    bool hasAccount() const { return m_id.has_value(); }
    bool isAway() const { return m_keptUntil.has_value(); } ///< without a socket, but it may come back

    /** The number of the request that is being handled; 0 when there is none, as in a job. */
    qint64 request() const { return m_request; }
    /** A push; or the reply to the request with that number. In a request or a job it leaves when that has been kept. */
    void send(const QString& cmd, const ServerObjectMap& params, qint64 request = 0);

private:
    friend class Sessions;

    /** Sends what answers to a name, unless that is to go wrong. */
    void answer(const QString& name, Wire::Message::Kind kind, const ServerObjectMap& body = {});

    Server& m_server;
    QString m_userName;
    std::optional<int> m_id;
    qint64 m_request = 0;
    Wire::Conversation m_conversation;
    QPointer<QTcpSocket> m_socket;
    std::optional<qint64> m_keptUntil; ///< while it is away
};
