#include "sessions.h"

#include "events.h"
#include "server.h"
#include "server_log.h"

#include <QCryptographicHash>
#include <QRandomGenerator>
#include <QSslServer>
#include <algorithm>

using Wire::Message;

static constexpr int keepSession = 90'000; ///< milliseconds; longer than a client tries to come back

static QByteArray hashOfSecret(const QString& secret)
{
    return QCryptographicHash::hash(secret.toUtf8(), QCryptographicHash::Sha256);
}

static QString newSecret()
{
    quint32 numbers[8];
    QRandomGenerator::system()->fillRange(numbers);
    return QByteArray(reinterpret_cast<const char*>(numbers), sizeof numbers).toHex();
}

Sessions::Sessions(Server& server)
    : m_server(server)
    , m_doorkeeper(server.time())
{
}

Sessions::~Sessions()
{
    for (const auto& [key, player] : m_sessions) {
        std::optional<ServerObjectMap> state = player->m_conversation.save();
        if (!state) continue; // what is still on its way may hold secrets, and is not kept
        state->put("user", player->m_userName);
        if (player->m_id) state->put("id", *player->m_id);
        m_server.store().keepSession(key, *state);
    }
}

QString Sessions::listen()
{
    for (const auto& [key, state] : m_server.store().takeSessions()) {
        auto player = std::make_unique<Player>(m_server);
        player->m_conversation.restore(state);
        player->m_userName = state.get<QString>("user");
        if (state.has("id")) player->m_id = state.get<qint32>("id");
        player->m_keptUntil = m_server.now() + keepSession;
        m_sessions.emplace(key, std::move(player));
    }

    if (m_server.settings().encryption.localCertificate().isNull()) {
        m_listener = new QTcpServer(this);
    } else {
        auto* encrypted = new QSslServer(this);
        encrypted->setSslConfiguration(m_server.settings().encryption);
        m_listener = encrypted;
    }
    connect(m_listener, &QTcpServer::pendingConnectionAvailable, this, &Sessions::accept);
    if (!m_listener->listen(QHostAddress::LocalHost, m_server.settings().socketPort)) return m_listener->errorString();
    m_server.settings().socketPort = m_listener->serverPort();
    return {};
}

void Sessions::accept()
{
    while (QTcpSocket* socket = m_listener->nextPendingConnection()) {
        m_doorkeeper.letIn(*socket);
        socket->setReadBufferSize(Wire::MessageStream::readBuffer);
        socket->setSocketOption(QAbstractSocket::LowDelayOption, 1); // small messages wouldn't leave at once
        const auto readSoon = [this, socket = QPointer(socket)] {
            const auto readNow = [this, socket] {
                if (socket) read(*socket);
            };
            if (m_server.situations.latency > 0)
                m_server.time().after(Timetable::Duration(m_server.situations.latency), readNow);
            else
                QMetaObject::invokeMethod(this, readNow, Qt::QueuedConnection);
        };
        connect(socket, &QTcpSocket::readyRead, this, readSoon);
        connect(socket, &QTcpSocket::disconnected, this, [this, socket] { leave(*socket); });
        readSoon(); // something may have come in already
    }
}

void Sessions::read(QTcpSocket& socket)
{
    if (m_server.situations.silent) return;
    Player* player = playerOn(socket);
    if (!player) player = greet(socket);
    if (player) receive(*player);
}

/** The first message on a socket says whose session it carries. */
Player* Sessions::greet(QTcpSocket& socket)
{
    Wire::MessageStream stream(socket);
    const std::optional<Message> hello = stream.read();
    if (!hello && stream.error().isEmpty()) return nullptr;
    if (!hello || hello->kind != Message::Hello) {
        qCWarning(serverLog) << "Refused a connection that doesn't greet:" << stream.error();
        socket.abort();
        return nullptr;
    }

    const QString name = "Connection";
    if (m_server.situations.cut.contains(name)) socket.abort();
    if (m_server.situations.cut.contains(name) || m_server.situations.lost.contains(name)) return nullptr;
    if (m_server.situations.garbled.contains(name)) {
        socket.write("HTTP/1.1 400 Bad Request\r\n\r\n");
        return nullptr;
    }

    std::erase_if(m_sessions,
        [this](const auto& session) { return session.second->m_keptUntil.value_or(m_server.now()) < m_server.now(); });
    QString secret = hello->body.get<QString>("session");
    auto session = m_sessions.find(hashOfSecret(secret));
    if (secret.isEmpty()) {
        secret = newSecret();
        session = m_sessions.emplace(hashOfSecret(secret), std::make_unique<Player>(m_server)).first;
    } else if (session == m_sessions.end()) {
        stream.write({ Message::Gone, 0, 0, {} });
        socket.disconnectFromHost();
        return nullptr;
    }

    Player& player = *session->second;
    if (player.m_socket) player.m_socket->abort(); // the client gave it up before this end noticed
    player.m_socket = &socket;
    m_doorkeeper.trust(socket);
    player.m_keptUntil.reset();
    player.m_conversation.attach(socket);
    player.m_conversation.tell(Message::Welcome, ServerObjectMap().put("session", secret));
    player.m_conversation.resume(hello->seen);
    return &player;
}

void Sessions::receive(Player& player)
{
    while (const std::optional<Message> message = player.m_conversation.receive()) {
        const ServerObjectMap& body = message->body;
        const auto userName = body.get<QString>("user");
        const auto password = body.get<QString>("password");
        const auto zone = body.get<QString>("zone");
        const auto name = body.get<QString>("handler");
        const auto params = body.get<ServerObjectMap>("params").exact(); // no other server need take a long for an int

        if (message->kind == Message::Login && body.ok()) {
            login(player, userName, password, zone);
        } else if (message->kind == Message::Logout) {
            player.m_userName.clear();
            player.m_id.reset();
            player.answer("Logout", Message::LoggedOut);
        } else if (message->kind == Message::Request && body.ok()) {
            player.m_request = message->number;
            m_server.respond(player, name, params);
            player.m_request = 0;
        } else {
            if (message->kind != Message::Bye)
                qCWarning(serverLog) << "Ended a session after a wrong message" << body.error();
            return end(player);
        }
        if (m_server.situations.dropAfter > 0 && --m_server.situations.dropAfter == 0) dropConnections();
    }
    if (player.m_conversation.error().isEmpty()) return;
    qCWarning(serverLog) << "Ended a session after a wrong message:" << player.m_conversation.error();
    end(player);
}

void Sessions::login(Player& player, const QString& userName, const QString& password, const QString& zone)
{
    std::optional<int> id;
    if (zone == QLatin1String("GameZone")) id = m_server.store().login(userName, password);
    if (!id && zone != QLatin1String("SignupZone")) {
        player.answer(
            zone, Message::LoginRefused, ServerObjectMap().put("code", 1).put("message", "wrong user name or password"));
        return;
    }
    Player* elsewhere = id ? this->player(*id) : nullptr;
    if (elsewhere && elsewhere != &player) end(*elsewhere); // who starts the game again may not have said goodbye
    player.m_userName = userName;
    player.m_id = id;
    player.answer(zone, Message::LoggedIn, ServerObjectMap().put("user", userName));
    if (!id) return;
    m_server.store().transact([this, id] {
        m_server.tell(LoggedIn { *id });
        return true;
    });
}

void Sessions::leave(QTcpSocket& socket)
{
    if (Player* player = playerOn(socket)) {
        player->m_conversation.detach();
        player->m_socket = nullptr;
        player->m_keptUntil = m_server.now() + keepSession;
    }
    socket.deleteLater();
}

void Sessions::end(Player& player)
{
    if (player.m_socket) player.m_socket->abort();
    std::erase_if(m_sessions, [&player](const auto& session) { return session.second.get() == &player; });
}

void Sessions::dropConnections()
{
    for (const auto& [key, player] : m_sessions)
        if (player->m_socket) player->m_socket->abort();
}

Player* Sessions::player(int id) const
{
    const auto found = std::ranges::find_if(m_sessions, [id](const auto& session) { return session.second->id() == id; });
    return found == m_sessions.end() ? nullptr : found->second.get();
}

bool Sessions::hasCompany(int id) const
{
    return std::ranges::any_of(m_sessions, [id](const auto& session) {
        const Player& other = *session.second;
        return other.hasAccount() && other.id() != id && !other.isAway();
    });
}

Player* Sessions::playerOn(const QTcpSocket& socket) const
{
    const auto found
        = std::ranges::find_if(m_sessions, [&socket](const auto& session) { return session.second->m_socket == &socket; });
    return found == m_sessions.end() ? nullptr : found->second.get();
}
