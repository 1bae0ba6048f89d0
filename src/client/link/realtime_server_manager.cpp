#include "realtime_server_manager.h"

#include "data/build_settings.h"
#include "engine/frames.h"
#include "link_log.h"

RealtimeServerManager::RealtimeServerManager(Game& game)
    : Component(game)
{
}

RealtimeServerManager::~RealtimeServerManager()
{
    if (m_client) m_client->disconnectServer();
}

void RealtimeServerManager::createServer(const QString& host, int socketPort, int, int, bool encryptLoopback)
{
    if (m_client) {
        disconnectServer();
        m_client->deleteLater(); // it may be the one that is telling something right now
    }
    const QString& authority = the<BuildSettings>().certificateAuthority();
    m_client = new RealtimeClient(clock(), { host, quint16(socketPort), authority, encryptLoopback }, this);

    using Client = RealtimeClient;
    using Manager = RealtimeServerManager;
    connect(m_client, &Client::connection, this, &Manager::connection);
    connect(m_client, &Client::connectionFailed, this, &Manager::connectionFailed);
    connect(m_client, &Client::connectionRetry, this, &Manager::connectionRetry);
    connect(m_client, &Client::connectionResume, this, &Manager::connectionResume);
    connect(m_client, &Client::connectionLost, this, &Manager::connectionLost);
    connect(m_client, &Client::zoneJoined, this, &Manager::zoneJoined);
    connect(m_client, &Client::zoneLeft, this, &Manager::zoneLeft);
    connect(m_client, &Client::zoneJoinFailed, this, &Manager::zoneJoinFailed);
    connect(m_client, &Client::extensionResponse, this,
        [this, client = m_client](const QString& cmd, const ServerObjectMap& params, std::optional<qint64> answers) {
            game().frames().resumeAwake(); // whoever was granted something has noted it before newer holdings come
            if (!client->isClosed()) emit extensionResponse(cmd, params, answers); // one of them may have left
        });
}

void RealtimeServerManager::update(double)
{
    if (m_client) m_client->process();
}

qint64 RealtimeServerManager::send(const QString& handler, const ServerObjectMap& request)
{
    if (m_client) return m_client->send(handler, request);
    qCWarning(linkLog) << "Not sent, there is no connection yet:" << handler;
    return 0;
}

void RealtimeServerManager::disconnectServer()
{
    if (m_client) m_client->disconnectServer();
    emit closed();
}

void RealtimeServerManager::killConnection()
{
    if (m_client) m_client->killConnection();
}
