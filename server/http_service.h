#pragma once

#include "content_bundles.h"

#include <QHttpServer>

class LocalServer;

/**
 * What the game asks for over HTTP: its route, which names the realtime server, and the files of its content.
 *
 * It hands out what lies in the content folder and nothing else. There, `master/addressables` is what the game's catalog is
 * made of, see `ContentBundles`, and `master/statics` holds single pictures.
 */
class HttpService {
public:
    explicit HttpService(const LocalServer& server);

    /** The port it listens on, or 0. */
    quint16 listen(quint16 port);

private:
    /** Sends what answers to a name, unless that is to go wrong. */
    void answer(const QString& name, const QHttpServerResponse& response, QHttpServerResponder& responder) const;
    QJsonObject route(const QUrlQuery& device) const;
    QHttpServerResponse bundles(const QString& file) const;
    QHttpServerResponse content(const QString& path) const;

    const LocalServer& m_server;
    const ContentBundles m_bundles;
    QHttpServer m_http;
};
