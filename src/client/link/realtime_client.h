#pragma once

#include <QObject>
#include <memory>

#include "wire/conversation.h"

class Clock;
class QSslSocket;

/**
 * One connection to the realtime server, from the first attempt to its end.
 *
 * Everything happens in `process`, called once a frame: what has come in is told on there, in order, and so are the
 * waits over. When the socket is lost the client comes back by itself, for a minute; what was sent meanwhile or was on
 * its way arrives afterwards, once and in order. Only loopback is spoken to in the clear. It knows no request by name,
 * and it never logs in by itself.
 */
class RealtimeClient : public QObject {
    Q_OBJECT

public:
    struct Settings {
        QString host;
        quint16 port = 0;
        QString certificateAuthority; ///< PEM file of those who may vouch for the server; empty: whom the device trusts
        bool encryptLoopback = false; ///< for a host that somebody elsewhere has named: any program may listen here
    };

    /** Begins to connect. */
    RealtimeClient(const Clock& clock, const Settings& settings, QObject* parent = nullptr);
    ~RealtimeClient() override;

    void process();
    bool isConnected() const { return m_state == State::Connected && !m_isInterrupted; }
    bool isClosed() const { return m_state == State::Closed; } ///< and doesn't come back
    bool isReceiving() const { return m_waiting > 0; } ///< a message has begun to come in

    void login(const QString& userName, const QString& password, const QString& zone);
    void logout();
    /** Gives the request's number, which its reply may bear; 0 when the connection has ended. */
    qint64 send(const QString& handler, const ServerObjectMap& request);

    /** Ends it in order. Nothing is told any more. */
    void disconnectServer();
    /** Drops the socket, as a bad network would. */
    void killConnection();

signals:
    void connection(bool success); ///< false: the server was reached but won't have this client
    void connectionFailed(const QString& error); ///< it wasn't reached
    void connectionRetry(double silence); ///< the socket is lost, or has been silent for so long that it may be
    void connectionResume();
    void connectionLost(const QString& reason);
    void zoneJoined(const QString& userName);
    void zoneLeft();
    void zoneJoinFailed(int code, const QString& message);
    /** The reply to the request with the number `answers`, or a push, where that is 0; none where the server doesn't say. */
    void extensionResponse(const QString& cmd, const ServerObjectMap& params, std::optional<qint64> answers = {});

private:
    enum class State { Connecting, Connected, Reconnecting, Closed };

    void attempt();
    void receive();
    void handle(const Wire::Message& message);
    void welcome(const Wire::Message& message);
    void watch();
    void drop(const QString& reason);
    void end(const QString& reason);
    void close();
    qint64 post(Wire::Message::Kind kind, const ServerObjectMap& body = {});

    const Clock& m_clock;
    const Settings m_settings;
    State m_state = State::Connecting;
    bool m_isInterrupted = false; ///< and whoever listens knows
    std::unique_ptr<QSslSocket> m_socket;
    Wire::Conversation m_conversation;
    QString m_session; ///< what lets this client come back; a secret

    // Moments of real time
    double m_lastFrame = 0;
    double m_attemptEnds = 0;
    double m_nextAttempt = 0;
    double m_pause = 0;
    std::optional<double> m_givesUpAt; ///< unless the line has worked since it came back
    double m_nextPing = 0;
    double m_lastHeard = 0;
    int m_received = 0; ///< messages until then
    qint64 m_waiting = 0; ///< bytes of the next one
};
