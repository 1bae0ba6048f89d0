#pragma once

#include "doorkeeper.h"
#include "player.h"

#include <QObject>
#include <map>
#include <memory>

class QTcpServer;

/** Lets players in, keeps their sessions over lost sockets and even over a restart, and hands on their requests. */
class Sessions : public QObject {
public:
    explicit Sessions(Server& server);
    ~Sessions() override;

    /** Why it can't; empty when it does. */
    QString listen();
    void dropConnections();
    Player* player(int id) const;
    bool hasCompany(int id) const;

private:
    void accept();
    void read(QTcpSocket& socket);
    Player* greet(QTcpSocket& socket);
    void receive(Player& player);
    void login(Player& player, const QString& userName, const QString& password, const QString& zone);
    void leave(QTcpSocket& socket);
    void end(Player& player);
    Player* playerOn(const QTcpSocket& socket) const;

    Server& m_server;
    Doorkeeper m_doorkeeper; ///< until somebody greets
    std::map<QByteArray, std::unique_ptr<Player>> m_sessions; ///< by the hash of their secret
    QTcpServer* m_listener = nullptr;
};
