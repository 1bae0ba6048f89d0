#include "http_service.h"

#include "local_server.h"

#include <QDateTime>
#include <QFileInfo>
#include <QJsonArray>

HttpService::HttpService(const LocalServer& server)
    : m_server(server)
    , m_bundles(server.settings().content + "/master/addressables")
{
    m_http.route("/", [this](const QHttpServerRequest& request) { return QHttpServerResponse(route(request.query())); });
    m_http.route("/content/master/addressables/<arg>", [this](const QString& file) { return bundles(file); });
    m_http.route("/content/<arg>", [this](const QUrl& path) { return content(path.path(QUrl::FullyDecoded)); });
}

quint16 HttpService::listen(quint16 port)
{
    return m_http.listen(QHostAddress::LocalHost, port);
}

QJsonObject HttpService::route(const QUrlQuery& device) const
{
    static const QStringList languages { "English", "Local", "Arabic", "Turkish" };
    const QString chosen = device.queryItemValue("ln");
    const LocalServer::Settings& settings = m_server.settings();
    const LocalServer::Situations& situations = m_server.situations;

    QJsonObject route {
        { "version", QJsonObject { { "version_state", situations.forcedUpdate ? "hard_update" : "up_to_date" } } },
        { "server",
            QJsonObject { { "host", "127.0.0.1" },
                { "ports", QJsonArray { settings.socketPort, settings.httpPort, settings.httpPort } } } },
        { "localization",
            QJsonObject { { "name", languages.contains(chosen) ? chosen : languages.first() },
                { "liveops_url", QStringLiteral("http://127.0.0.1:%1/content").arg(settings.httpPort) } } },
        { "iur", false },
    };
    if (situations.maintenance) {
        const QDateTime until = QDateTime::currentDateTimeUtc().addSecs(30 * 60);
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

QHttpServerResponse HttpService::bundles(const QString& file) const
{
    if (file == QLatin1String("catalog.json")) return QHttpServerResponse(m_bundles.catalog());
    const QString path = m_bundles.file(file);
    if (path.isEmpty()) return QHttpServerResponse(QHttpServerResponder::StatusCode::NotFound);
    return QHttpServerResponse::fromFile(path);
}

QHttpServerResponse HttpService::content(const QString& path) const
{
    const QString folder = QFileInfo(m_server.settings().content).canonicalFilePath();
    const QFileInfo file(QFileInfo(folder + '/' + path).canonicalFilePath()); // without links and ".."
    if (folder.isEmpty() || !file.isFile() || !file.filePath().startsWith(folder + '/'))
        return QHttpServerResponse(QHttpServerResponder::StatusCode::NotFound);
    return QHttpServerResponse::fromFile(file.filePath());
}
