#pragma once

#include "realtime_client.h"

#include "engine/component.h"

/**
 * Owns the one connection to the realtime server, through which all play flows, and tells what happens to it.
 *
 * Its signals stay when the connection is replaced, and they come only from its update, once a frame.
 * It decides nothing: when to log in, when to try again and what a reply means is the business of those who listen.
 */
class RealtimeServerManager : public Component {
    Q_OBJECT

public:
    explicit RealtimeServerManager(Game& game);
    ~RealtimeServerManager() override;

    /** Connects; an earlier connection ends. Of the ports the route names, only the first is spoken to. */
    void createServer(const QString& host, int socketPort, int httpPort, int httpsPort, bool encryptLoopback = false);
    qint64 send(const QString& handler, const ServerObjectMap& request); ///< the request's number, or 0 without a connection
    bool isConnected() const { return m_client && m_client->isConnected(); }
    bool isReceiving() const { return m_client && m_client->isReceiving(); }
    bool isClosed() const { return !m_client || m_client->isClosed(); }
    void disconnectServer();
    void killConnection();
    /** For logging in and out; null before the first `createServer`. */
    RealtimeClient* getClient() const { return m_client; }

signals:
    void connection(bool success);
    void connectionFailed(const QString& error);
    void connectionRetry(double silence = 0); ///< so many seconds after the last sign of life
    void connectionResume();
    void connectionLost(const QString& reason);
    void closed(); ///< by the game itself, and at once
    void zoneJoined(const QString& userName);
    void zoneLeft();
    void zoneJoinFailed(int code, const QString& message);
    void extensionResponse(const QString& cmd, const ServerObjectMap& params, std::optional<qint64> answers = {});

protected:
    void update(double delta) override;

private:
    RealtimeClient* m_client = nullptr;
};
