#pragma once

#include "content_bundles.h"
#include "doorkeeper.h"

#include <QHttpServer>
#include <optional>

class Server;

/**
 * What the game asks for over HTTP: its route, which names the realtime server, and the files of its content.
 *
 * It hands out what lies in the content folder and nothing else. There, `master/addressables` is what the game's catalog is
 * made of, see `ContentBundles`, and `master/statics` holds single pictures.
 */
class HttpService {
public:
    explicit HttpService(Server& server);

    using Page = std::function<QHttpServerResponse(const QHttpServerRequest&)>;
    /** A feature's own path, such as "/blog". It is kept whole or not at all, like a request, and `--lose` takes the path.
     */
    void page(const QString& path, Page page);

    /** The port it listens on, or 0. */
    quint16 listen(quint16 port);

private:
    /** What answers to a name, unless that is to go wrong. */
    QFuture<QHttpServerResponse> answer(const QString& name, QHttpServerResponse response) const;
    QJsonObject route(const QUrlQuery& device) const;
    QHttpServerResponse bundles(const QString& file);
    QHttpServerResponse content(const QString& path) const;

    Server& m_server;
    std::optional<ContentBundles> m_bundles;
    QStringList m_pages;
    Doorkeeper m_doorkeeper;
    QHttpServer m_http;
};
