#pragma once

#include "engine/component.h"

#include "route_data.h"

class Preferences;
class QNetworkAccessManager;

/**
 * Finds out where the game is to run, before anything else talks to a server: it asks the route service.
 *
 * The endpoint that the service named last is asked first, then those of the build, side by side. Each gets a few tries
 * over HTTPS and, for networks that break it, a few over plain HTTP. Such an answer could come from anybody on the way, and
 * the server that it names will hear the password. So only a build that knows its own certificate authority asks in the
 * clear: that server has to prove itself to the realtime connection, and nothing else that the answer names is used.
 */
class Router : public Component {
    Q_OBJECT

public:
    struct Answer {
        std::optional<RouteData> route;
        QString error; ///< why there is no route
    };

    explicit Router(Game& game);

    /** Always ends, with the first usable answer or after the last try. */
    Outcome<Answer> getRouteData();

private:
    Routine discover(Promise<Answer> result);
    Outcome<Answer> askAll(const QStringList& endpoints);
    Routine ask(QString endpoint);
    void answered(const Answer& answer);
    void remember(const RouteData& route);
    bool mayAsk(const QUrl& address) const;
    QUrl address(const QString& endpoint) const;

    Preferences& m_preferences;
    QNetworkAccessManager& m_network; // a child: it has to outlive the routines, which end after all members
    Routine m_discovery;

    // What is asked side by side
    std::vector<Routine> m_asked;
    qsizetype m_unanswered = 0;
    int m_currentRetry = 0; ///< they share their retries
    double m_startTime = 0; ///< of the latest round of those
    Promise<Answer> m_first;
};
