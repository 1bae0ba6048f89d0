#include "router.h"

#include "data/build_settings.h"
#include "data/localization.h"
#include "engine/clock.h"
#include "engine/device.h"
#include "engine/preferences.h"
#include "link/analytics.h"
#include "link/encryption.h"
#include "link/time_logger.h"
#include "wire/names.h"

#include <QJsonDocument>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QTimeZone>

static constexpr double requestTimeout = 5; // seconds
static constexpr int retryTimes = 3;
static constexpr qint64 largestAnswer = 256 * 1024;

static const QString routerUrlKey = Preferences::keep("router_url");
static const QString localizationNameKey = Preferences::keep("localization_name");

Router::Router(Game& game)
    : Component(game)
    , m_preferences(the<Preferences>())
    , m_network(*new QNetworkAccessManager(this))
{
    connect(&the<LocalizationManager>(), &LocalizationManager::languageChosen, this,
        [this](Language language) { m_preferences.set(localizationNameKey, nameOf(language)); });
}

Outcome<Router::Answer> Router::getRouteData()
{
    m_discovery.stop();
    Promise<Answer> result;
    const Outcome<Answer> outcome = result.outcome();
    m_discovery = discover(std::move(result));
    return outcome;
}

Routine Router::discover(Promise<Answer> result)
{
    const auto saved = m_preferences.get<QString>(routerUrlKey);
    Answer answer;
    if (!saved.isEmpty()) {
        answer = co_await askAll(QStringList(saved));
        if (!answer.route) m_preferences.remove(routerUrlKey);
    }
    if (!answer.route) answer = co_await askAll(the<BuildSettings>().routeEndpoints());
    if (answer.route) {
        the<Analytics>().desingEvent("Route:Timer", clock().time() - m_startTime);
        the<TimeLogger>().log("RouterDataReceived");
        if (answer.route->isRefusal()) answer = { {}, nameOf(answer.route->errorCode) };
    }
    if (!answer.route) {
        the<Analytics>().desingEvent("Route:" + answer.error);
        the<TimeLogger>().log("RouterFailed");
    }
    result.complete(answer);
}

/** The first usable answer, or why the last one to fail did. */
Outcome<Router::Answer> Router::askAll(const QStringList& endpoints)
{
    m_first = {};
    m_unanswered = endpoints.size();
    m_asked.clear();
    for (const QString& endpoint : endpoints)
        m_asked.push_back(ask(endpoint));
    return m_first.outcome();
}

void Router::answered(const Answer& answer)
{
    --m_unanswered;
    if (!answer.route && m_unanswered > 0) return;
    m_first.complete(answer);
    for (Routine& other : m_asked)
        other.stop();
}

static bool isTooLarge(const QNetworkReply& reply)
{
    return reply.bytesAvailable() > largestAnswer;
}

/** Empty unless all of it is here. */
static QJsonObject answerIn(QNetworkReply& reply)
{
    const bool isWhole = reply.isFinished() && !isTooLarge(reply);
    return isWhole ? QJsonDocument::fromJson(reply.readAll()).object() : QJsonObject();
}

static bool hasSucceeded(const QNetworkReply& reply)
{
    const int status = reply.attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    return reply.error() == QNetworkReply::NoError && status / 100 == 2; // to Qt a redirect is no error
}

Routine Router::ask(QString endpoint)
{
    const QString authority = the<BuildSettings>().certificateAuthority();
    QUrl address = this->address(endpoint);
    QString error = "not_secure";
    // First as it is, then in the clear
    for (int round = 0; round < 2 && mayAsk(address); ++round, address.setScheme("http")) {
        m_currentRetry = 0;
        m_startTime = clock().time();
        do {
            const std::unique_ptr<QNetworkReply> reply(m_network.get(waryRequest(address, authority)));
            reply->setReadBufferSize(largestAnswer + 1);
            const double latest = clock().realTime() + requestTimeout;
            co_await until([&] { return reply->isFinished() || isTooLarge(*reply) || clock().realTime() > latest; });

            const QJsonObject answer = answerIn(*reply);
            if (answer["err"] == QLatin1String("empty_result")) co_return answered({ {}, "empty_result" });
            if (hasSucceeded(*reply) && !answer.isEmpty()) {
                const RouteData route(answer, address);
                remember(route);
                co_return answered({ route, {} });
            }
            error = isTooLarge(*reply) ? "too_large" : reply->isFinished() ? reply->errorString() : "timeout";
        } while (m_currentRetry++ < retryTimes);
    }
    answered({ {}, error });
}

bool Router::mayAsk(const QUrl& address) const
{
    return isSecure(address) || !the<BuildSettings>().certificateAuthority().isEmpty();
}

void Router::remember(const RouteData& route)
{
    if (!route.localization) return;
    m_preferences.set(localizationNameKey, route.localization->name);
    if (!route.localization->routerUrl.isEmpty()) m_preferences.set(routerUrlKey, route.localization->routerUrl);
}

QUrl Router::address(const QString& endpoint) const
{
    const int timeZone = QTimeZone::systemTimeZone().standardTimeOffset(clock().device()) / 60;
    const std::pair<const char*, QString> values[] = {
        { "bid", Device::applicationId() },
        { "ver", Device::version() },
        { "pf", BuildSettings::getPlatform() },
        { "tzd", QString::number(timeZone) },
        { "ln", m_preferences.get<QString>(localizationNameKey) },
        { "bs", the<BuildSettings>().storeName() },
    };
    QString address = endpoint + "/?";
    for (const auto& [name, value] : values)
        address += QLatin1String(name) + '=' + QUrl::toPercentEncoding(value) + '&';
    return QUrl(address.chopped(1));
}
