#pragma once

#include <QSslConfiguration>
#include <QSslServer>
#include <QUrlQuery>
#include <memory>

/** A route service that says what a test wants, and remembers what it was asked. */
class RouteService {
public:
    explicit RouteService(const QSslConfiguration& encryption = {})
    {
        const bool encrypted = !encryption.localCertificate().isNull();
        if (encrypted) {
            auto server = std::make_unique<QSslServer>();
            server->setSslConfiguration(encryption);
            m_server = std::move(server);
        }
        m_scheme = encrypted ? "https" : "http";
        QObject::connect(m_server.get(), &QTcpServer::pendingConnectionAvailable, m_server.get(), [this] {
            QTcpSocket* asker = m_server->nextPendingConnection();
            QObject::connect(asker, &QTcpSocket::readyRead, asker, [this, asker] { answer(*asker); });
        });
        m_server->listen(QHostAddress::LocalHost);
    }

    QString endpoint() const { return m_scheme + "://127.0.0.1:" + QString::number(m_server->serverPort()); }

    /** The same service under an address that the game can't know to be this machine's. */
    QString farEndpoint(const QString& scheme) const
    {
        return scheme + "://0.0.0.0:" + QString::number(m_server->serverPort());
    }

    QString redirect;
    QList<QByteArray> answers; ///< in their order; the last one stays
    QList<QUrlQuery> asked;

private:
    void answer(QTcpSocket& asker)
    {
        const QByteArrayList request = asker.readAll().split(' ');
        if (request[0] != "GET") return asker.abort(); // who begins to encrypt, for one
        asked << QUrlQuery(QUrl::fromEncoded(request[1]));
        const QByteArray answer = answers.size() > 1 ? answers.takeFirst() : answers.first();
        asker.write(
            redirect.isEmpty() ? "HTTP/1.1 200 OK\r\n" : "HTTP/1.1 302 Found\r\nLocation: " + redirect.toUtf8() + "\r\n");
        asker.write("Content-Length: " + QByteArray::number(answer.size()) + "\r\nConnection: close\r\n\r\n" + answer);
        asker.disconnectFromHost();
    }

    std::unique_ptr<QTcpServer> m_server = std::make_unique<QTcpServer>();
    QString m_scheme;
};
