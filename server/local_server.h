#pragma once

#include "handler.h"
#include "http_service.h"
#include "player.h"
#include "store.h"
#include "timetable.h"

#include <QObject>
#include <QSslConfiguration>
#include <map>
#include <memory>

class QTcpServer;

/**
 * A small game server for one machine: it answers the game over loopback, so that it can be played and tested.
 *
 * It lets players in, keeps their sessions over lost sockets and even over its own restart, and hands their requests to
 * the handlers. What a request means is their business. Several servers can run in one process.
 */
class LocalServer : public QObject {
public:
    struct Settings {
        QString folder; ///< where accounts and games are kept
        QString content; ///< the folder whose files it hands out
        quint16 socketPort = 17400; ///< 0 takes a free one
        quint16 httpPort = 17401;
        QSslConfiguration encryption; ///< with a certificate the realtime connection is encrypted
        Timetable::Source clock = {}; ///< for a test that moves the time by hand
    };

    /** What players rarely meet, whenever a developer wants to see it. */
    struct Situations {
        bool maintenance = false;
        bool forcedUpdate = false;
        bool optionalUpdate = false;
        QString announcement;
        QStringList refused; ///< commands, or names of handlers, that are answered with an error: "QuickLogin=102"
        /** Answers that go wrong on their way: commands, zones, or "Route", "Connection", "Logout", "Catalog", "Content". */
        QStringList lost;
        QStringList garbled;
        QStringList cut; ///< with the connection
        bool knowsDevices = false; ///< each device that asks for an account has one already
        int dropAfter = 0; ///< so many messages later the connections break
        bool silent = false; ///< connections are accepted, but nobody answers
        int latency = 0; ///< milliseconds until a message is read
        bool instantOpponents = false; ///< scripted players answer at once
    };

    explicit LocalServer(const Settings& settings);
    ~LocalServer() override;

    /** Why it can't run; empty when it does. */
    QString start();

    const Settings& settings() const { return m_settings; }
    Situations situations;
    void dropConnections();

    Timetable& time() { return m_time; }
    qint64 now() const { return m_time.now(); }
    Store& store() { return *m_store; }
    void add(const Handler& handler) { m_handlers.insert_or_assign(handler.name(), handler); }
    /** Who plays with this account right now, if anybody does; so a later answer or a push finds its player. */
    Player* player(int id) const;

private:
    using Sessions = std::map<QByteArray, std::unique_ptr<Player>>; // by the hash of their secret

    void accept();
    void read(QTcpSocket& socket);
    Player* greet(QTcpSocket& socket);
    void receive(Player& player);
    void login(Player& player, const QString& userName, const QString& password, const QString& zone);
    void leave(QTcpSocket& socket);
    void end(Player& player);
    Player* playerOn(const QTcpSocket& socket) const;

    Settings m_settings;
    Timetable m_time;
    std::unique_ptr<Store> m_store;
    std::map<QString, Handler> m_handlers;
    Sessions m_sessions;
    QTcpServer* m_listener = nullptr;
    HttpService m_http;
};
