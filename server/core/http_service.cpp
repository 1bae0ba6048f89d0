#include "http_service.h"

#include "server.h"
#include "server_log.h"

#include <QDateTime>
#include <QFileInfo>
#include <QJsonArray>
#include <QTcpServer>
#include <QTcpSocket>

static const QString catalogFile = QStringLiteral("catalog.json");
static constexpr qint64 largestRequest = 64 * 1024; // bytes; the game's own have less than one thousand

namespace {

/** Takes what is asked of another host. A web page can have its name pointed to this machine, and would be served here. */
class ForeignHost : public QHttpServerRouterRule {
public:
    using QHttpServerRouterRule::QHttpServerRouterRule;

protected:
    bool matches(const QHttpServerRequest& request, QRegularExpressionMatch*) const override
    {
        const QString host = QUrl("http://" + request.value("Host")).host();
        return !request.value("Host").isEmpty() && host != "localhost" && !QHostAddress(host).isLoopback();
    }
};

}

HttpService::HttpService(Server& server)
    : m_server(server)
    , m_doorkeeper(server.time())
{
    using Status = QHttpServerResponder::StatusCode;
    m_http.route<ForeignHost>("/", [] { return QHttpServerResponse(Status::Forbidden); }); // comes first
    m_http.route("/", [this](const QHttpServerRequest& request) { return answer("Route", route(request.query())); });
    m_http.route("/content/master/addressables/<arg>",
        [this](const QString& file) { return answer(file == catalogFile ? "Catalog" : "Content", bundles(file)); });
    m_http.route("/content/<arg>", [this](const QUrl& path) { return content(path.path(QUrl::FullyDecoded)); });
}

void HttpService::page(const QString& path, Page page)
{
    if (m_pages.contains(path)) broughtTwice("page", path);
    m_pages << path;
    m_http.route(path, [this, path, page](const QHttpServerRequest& request) {
        std::optional<QHttpServerResponse> response;
        const bool kept = m_server.store().transact([&] {
            response.emplace(page(request));
            return true;
        });
        if (!kept) response.emplace(QHttpServerResponder::StatusCode::InternalServerError);
        return answer(path, std::move(*response));
    });
}

QFuture<QHttpServerResponse> HttpService::answer(const QString& name, QHttpServerResponse response) const
{
    const Server::Situations& situations = m_server.situations;
    if (situations.cut.contains(name)) {
        for (QTcpSocket* socket : m_http.findChildren<QTcpSocket*>())
            socket->abort();
    }
    if (situations.cut.contains(name) || situations.lost.contains(name)) return {};
    if (situations.garbled.contains(name)) response = { "text/html", "<html>Welcome to our café!</html>" };
    return QtFuture::makeReadyFuture(std::move(response));
}

quint16 HttpService::listen(quint16 port)
{
    auto* listener = new QTcpServer(&m_http);
    if (!listener->listen(QHostAddress::LocalHost, port)) return 0;
    port = listener->serverPort();
    QObject::connect(listener, &QTcpServer::pendingConnectionAvailable, listener, [this, listener] {
        QTcpSocket& newest = *listener->findChildren<QTcpSocket*>(Qt::FindDirectChildrenOnly).last();
        newest.setReadBufferSize(largestRequest); // of a larger one the rest is never read
        m_doorkeeper.letIn(newest);
    });
    m_http.bind(listener);
    m_bundles.emplace(m_server.settings().content + "/master/addressables", "http://127.0.0.1:" + QString::number(port));
    return port;
}

QJsonObject HttpService::route(const QUrlQuery& device) const
{
    const QString language = device.queryItemValue("ln");
    const Server::Settings& settings = m_server.settings();
    const Server::Situations& situations = m_server.situations;

    QJsonObject version { { "version_state", "up_to_date" } };
    if (situations.forcedUpdate || situations.optionalUpdate)
        version = { { "version_state", situations.forcedUpdate ? "hard_update" : "soft_update" },
            { "update_log", "• New dice, and a table to roll them on" } };

    QJsonObject route {
        { "version", version },
        { "server",
            QJsonObject { { "host", "127.0.0.1" },
                { "ports", QJsonArray { settings.socketPort, settings.httpPort, settings.httpPort } } } },
        { "localization",
            QJsonObject { { "name", language.isEmpty() ? "English" : language },
                { "liveops_url", QStringLiteral("http://127.0.0.1:%1/content").arg(settings.httpPort) } } },
        { "iur", false },
    };
    if (situations.maintenance) {
        const QDateTime until = QDateTime::currentDateTimeUtc().addSecs(30 * 60); // by the device's clock
        route["maintenance"] = QJsonObject { { "until", until.toString(Qt::ISODate) } };
        route["err"] = "under_maintenance";
    } else if (situations.forcedUpdate) {
        route["err"] = "client_out_of_date";
    }
    if (!situations.announcement.isEmpty()) {
        const int id = qChecksum(situations.announcement.toUtf8()); // the game shows each one once
        route["announcement"]
            = QJsonObject { { "id", id }, { "title", "Brisundal" }, { "message", situations.announcement } };
    }
    return route;
}

QHttpServerResponse HttpService::bundles(const QString& file)
{
    if (file == catalogFile) return QHttpServerResponse(m_bundles->catalog());
    const std::optional<QByteArray> found = m_bundles->file(file);
    if (!found) return QHttpServerResponse(QHttpServerResponder::StatusCode::NotFound);
    return QHttpServerResponse("application/octet-stream", *found);
}

QHttpServerResponse HttpService::content(const QString& path) const
{
    const QString folder = QFileInfo(m_server.settings().content).canonicalFilePath();
    const QFileInfo file(QFileInfo(folder + '/' + path).canonicalFilePath()); // without links and ".."
    if (folder.isEmpty() || !file.isFile() || !file.filePath().startsWith(folder + '/'))
        return QHttpServerResponse(QHttpServerResponder::StatusCode::NotFound);
    return QHttpServerResponse::fromFile(file.filePath());
}
