#pragma once

#include <QHttpServer>
#include <QJsonObject>

class LocalServer;

/**
 * What the game asks for over HTTP: its route, which names the realtime server, and the files of its content.
 *
 * It hands out what lies in the content folder and nothing else.
 */
class HttpService {
public:
    explicit HttpService(const LocalServer& server);

    /** The port it listens on, or 0. */
    quint16 listen(quint16 port);

private:
    QJsonObject route(const QUrlQuery& device) const;
    QHttpServerResponse content(const QString& path) const;

    const LocalServer& m_server;
    QHttpServer m_http;
};
