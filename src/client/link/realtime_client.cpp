#include "realtime_client.h"

#include "encryption.h"
#include "engine/clock.h"
#include "link_log.h"

#include <QSslSocket>

using Wire::Message;

// All in seconds
static constexpr double attemptTime = 10;
static constexpr double sleepFrom = 5; // no frame takes so long: the device has slept
static constexpr double firstPause = 0.5;
static constexpr double longestPause = 2;
static constexpr double reconnectTime = 60;
static constexpr double pingInterval = 4;
static constexpr double noticedSilence = 6; // from then on the player knows
static constexpr double longestSilence = 16;
static constexpr double slowestLine = 1024; // bytes in a second; the login reply has 75 KB, and the slowest phones get 4 KB

RealtimeClient::RealtimeClient(const Clock& clock, const Settings& settings, QObject* parent)
    : QObject(parent)
    , m_clock(clock)
    , m_settings(settings)
{
    attempt();
}

RealtimeClient::~RealtimeClient() = default;

void RealtimeClient::attempt()
{
    m_lastFrame = m_clock.realTime();
    m_attemptEnds = m_lastFrame + attemptTime;
    m_socket = std::make_unique<QSslSocket>();
    m_socket->setReadBufferSize(Wire::MessageStream::readBuffer);
    m_conversation.attach(*m_socket);
    const auto greet = [this] {
        m_socket->setSocketOption(QAbstractSocket::LowDelayOption, 1); // small messages wouldn't leave at once
        m_conversation.tell(Message::Hello, ServerObjectMap().put("session", m_session));
    };

    if (isLoopback(m_settings.host) && !m_settings.encryptLoopback) {
        connect(m_socket.get(), &QAbstractSocket::connected, this, greet);
        m_socket->connectToHost(m_settings.host, m_settings.port);
    } else {
        m_socket->setSslConfiguration(encryptionCheckedBy(m_settings.certificateAuthority));
        connect(m_socket.get(), &QSslSocket::encrypted, this, greet);
        m_socket->connectToHostEncrypted(m_settings.host, m_settings.port);
    }
}

void RealtimeClient::process()
{
    const double now = m_clock.realTime();
    const double asleep = now - std::exchange(m_lastFrame, now);
    if (asleep > sleepFrom && m_socket && m_state != State::Connected) { // the server may have given up
        m_conversation.detach();
        attempt();
    }
    if (asleep > sleepFrom) {
        m_lastHeard += asleep; // if the line was dead before, it still is
        m_givesUpAt = {};
    }
    if (m_socket) {
        receive();
        if (m_socket) watch();
    } else if (m_state == State::Reconnecting && m_clock.realTime() >= m_nextAttempt) {
        attempt();
    }
}

void RealtimeClient::receive()
{
    while (const auto message = m_conversation.receive()) // a listener may end the connection: then there is none
        handle(*message);
    if (!m_conversation.error().isEmpty()) end(m_conversation.error());
}

void RealtimeClient::handle(const Message& message)
{
    const ServerObjectMap& body = message.body;
    const auto user = body.get<QString>("user");
    const auto code = body.get<qint32>("code");
    const auto text = body.get<QString>("message");
    const auto command = body.get<QString>("cmd");
    const auto params = body.get<ServerObjectMap>("params").record();
    const auto answers = body.has("answers") ? std::optional(body.get<qint64>("answers")) : std::nullopt;
    if (!body.ok()) return end(body.error());

    switch (message.kind) {
    case Message::Welcome:
        if (m_state == State::Connected) break;
        return welcome(message);
    case Message::Gone:
        return end(QStringLiteral("the server has ended the session"));
    case Message::LoggedIn:
        return emit zoneJoined(user);
    case Message::LoginRefused:
        return emit zoneJoinFailed(code, text);
    case Message::LoggedOut:
        return emit zoneLeft();
    case Message::Response:
        return emit extensionResponse(command, params, answers);
    default:
        break;
    }
    end(QStringLiteral("a message out of place"));
}

void RealtimeClient::welcome(const Message& message)
{
    const bool back = m_state == State::Reconnecting;
    m_session = message.body.get<QString>("session");
    m_conversation.resume(message.seen);
    m_state = State::Connected;
    m_received = m_conversation.received();
    m_waiting = m_socket->bytesAvailable();
    m_lastHeard = m_clock.realTime();
    m_nextPing = m_lastHeard + pingInterval;
    m_isInterrupted = false;
    if (back)
        emit connectionResume();
    else
        emit connection(true);
}

/** Notices a socket that has ended and a peer that is dead. Only whole messages are signs of life, or much of a long one. */
void RealtimeClient::watch()
{
    const double now = m_clock.realTime();
    if (m_socket->state() == QAbstractSocket::UnconnectedState) return drop(m_socket->errorString());
    if (m_state != State::Connected) {
        if (now >= m_attemptEnds) drop(QStringLiteral("no answer"));
        return;
    }

    const qint64 waiting = m_socket->bytesAvailable();
    m_lastHeard = std::min(now, m_lastHeard + (waiting - std::exchange(m_waiting, waiting)) / slowestLine);
    if (m_conversation.received() > m_received) {
        m_received = m_conversation.received();
        m_lastHeard = now;
        m_givesUpAt = {};
    }
    const double silence = now - m_lastHeard;
    if (silence > longestSilence) return drop(QStringLiteral("no answer"));
    if (const bool isSilent = silence > noticedSilence; isSilent != std::exchange(m_isInterrupted, isSilent))
        isSilent ? emit connectionRetry(silence) : emit connectionResume();
    if (now < m_nextPing) return;
    m_nextPing = now + pingInterval;
    m_conversation.tell(Message::Ping);
}

/** The socket is lost: tries again, unless this was the first attempt or none has brought more than a greeting for long. */
void RealtimeClient::drop(const QString& reason)
{
    const double now = m_clock.realTime();
    m_conversation.detach();
    m_socket.reset();
    if (m_state == State::Connecting) {
        close();
        return emit connectionFailed(reason);
    }
    if (!m_givesUpAt) m_givesUpAt = now + reconnectTime;
    if (now >= *m_givesUpAt) return end(reason);
    if (m_state == State::Connected) {
        qCInfo(linkLog) << "Connection interrupted:" << reason;
        m_state = State::Reconnecting;
        m_nextAttempt = now;
        m_pause = firstPause;
        if (!std::exchange(m_isInterrupted, true)) emit connectionRetry(now - m_lastHeard);
    } else {
        m_nextAttempt = now + m_pause;
        m_pause = std::min(m_pause * 2, longestPause);
    }
}

void RealtimeClient::end(const QString& reason)
{
    qCWarning(linkLog) << "Connection ended:" << reason;
    const bool first = m_state == State::Connecting;
    close();
    if (first)
        emit connection(false);
    else
        emit connectionLost(reason);
}

void RealtimeClient::close()
{
    m_state = State::Closed;
    m_conversation.detach();
    m_socket.reset();
}

void RealtimeClient::disconnectServer()
{
    if (m_state == State::Connected) {
        m_conversation.tell(Message::Bye);
        m_socket->flush();
    }
    close();
}

void RealtimeClient::killConnection()
{
    m_conversation.detach();
    if (m_socket) m_socket->abort();
}

void RealtimeClient::login(const QString& userName, const QString& password, const QString& zone)
{
    post(Message::Login, ServerObjectMap().put("user", userName).put("password", password).put("zone", zone));
}

void RealtimeClient::logout()
{
    post(Message::Logout);
}

qint64 RealtimeClient::send(const QString& handler, const ServerObjectMap& request)
{
    return post(Message::Request, ServerObjectMap().put("handler", handler).put("params", request));
}

qint64 RealtimeClient::post(Message::Kind kind, const ServerObjectMap& body)
{
    if (m_state != State::Closed) return m_conversation.send(kind, body);
    qCWarning(linkLog) << "Not sent, the connection has ended:" << body.get<QString>("handler");
    return 0;
}
