#pragma once

#include "server/local_server.h"

#include <QAbstractEventDispatcher>
#include <QCoreApplication>
#include <QHostAddress>
#include <QNetworkAccessManager>
#include <QNetworkProxyFactory>
#include <QNetworkReply>
#include <QThread>

/**
 * The way between a game and a server in one process. Between two frames everything on it arrives, so no stepped time
 * passes while something is merely under way, and a busy machine can't make a request late.
 */
class Loopback : public QObject {
public:
    Loopback()
    {
        QCoreApplication::instance()->installEventFilter(this);
        QNetworkProxyFactory::setApplicationProxyFactory(new NoWayOut);
    }

    void drain(const LocalServer* server)
    {
        handleEvents();
        const QDeadlineTimer patience(20000);
        while (QNetworkReply* reply = download(server)) {
            if (patience.hasExpired()) {
                qWarning("Nothing more comes from %s", qPrintable(reply->url().toString()));
                reply->setProperty("lost", true);
            }
            QThread::usleep(200);
            handleEvents();
        }
    }

private:
    /** Hosts with a name are elsewhere. Requests to them fail at once, whatever network there is: no proxy serves them. */
    struct NoWayOut : QNetworkProxyFactory {
        QList<QNetworkProxy> queryProxy(const QNetworkProxyQuery& query) override
        {
            const bool leaves
                = query.queryType() == QNetworkProxyQuery::UrlRequest && QHostAddress(query.peerHostName()).isNull();
            return { leaves ? QNetworkProxy::FtpCachingProxy : QNetworkProxy::NoProxy };
        }
    };

    /** What one side writes, the other can read at once; so when no event is left, nothing is on the way. */
    static void handleEvents()
    {
        const int chatter = 50; // two that never stop talking go on in the next frame
        for (int turn = 0; turn < chatter && QAbstractEventDispatcher::instance()->processEvents({}); ++turn) { }
    }

    /** Qt downloads in a thread of its own. What the server is told to lose isn't waited for, nor what awaits the game. */
    QNetworkReply* download(const LocalServer* server)
    {
        m_networks.removeAll(nullptr);
        for (const auto& network : m_networks)
            for (QNetworkReply* reply : network->findChildren<QNetworkReply*>(Qt::FindDirectChildrenOnly)) {
                if (server && server->situations.lost.contains(nameOf(reply->url()))) reply->setProperty("lost", true);
                const bool isFull = reply->readBufferSize() > 0 && reply->bytesAvailable() >= reply->readBufferSize();
                if (reply->isRunning() && !isFull && !reply->property("lost").toBool()) return reply;
            }
        return nullptr;
    }

    static QString nameOf(const QUrl& address)
    {
        if (!address.path().startsWith("/content/")) return "Route";
        return address.fileName() == "catalog.json" ? "Catalog" : "Content";
    }

    bool eventFilter(QObject* object, QEvent* event) override
    {
        auto* network = event->type() == QEvent::ChildAdded ? qobject_cast<QNetworkAccessManager*>(object) : nullptr;
        if (network && !m_networks.contains(network)) m_networks << network;
        return false;
    }

    QList<QPointer<QNetworkAccessManager>> m_networks;
};
