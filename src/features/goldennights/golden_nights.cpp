#include "golden_nights.h"

#include "data/database.h"
#include "data/localization.h"
#include "data/network_time.h"
#include "data/server_clock.h"
#include "data/server_variables.h"
#include "data/user_data.h"
#include "golden_nights_analytics.h"
#include "golden_nights_panel.h"
#include "kit/level_needed.h"

static void takeGoldenNightsStatus(Game& game, const GoldenNightsTables& told, const ServerObjectMap&)
{
    auto& clock = game.the<ServerClock>();
    auto& nights = game.the<GoldenNights>();
    clock.setServerClock(told.clock);
    nights.ticket = told.userData.ticket;
    nights.freeFrom
        = clock.getServerClock().addSecs(nights.terms().ticketGeneration - clock.secondsSince(told.userData.played));
}

TournamentClass GoldenNights::terms() const
{
    return the<Database>().get<TournamentKinds>().getTournamentData(TournamentType::Realtime).value_or(TournamentClass());
}

void GoldenNights::readState()
{
    const auto& variables = the<ServerVariables>();
    const qint64 end = variables.getValue("gn_end_time", "0").toLongLong();
    m_running = variables.getValue("gn_running", 0) != 0;
    m_endTime = end > 0 ? QDateTime::fromSecsSinceEpoch(end, Qt::UTC) : QDateTime();
    m_cycle.stop();
    if (m_endTime.isValid()) m_cycle = cycle();
    emit changed();
}

/** Always reckons from what the login told: a damaged reply may move the clock by any time, and the next one back. */
Routine GoldenNights::cycle()
{
    const TournamentClass hours = terms();
    if (hours.offLength <= 0 || hours.length <= hours.offLength) co_return;
    const qint64 toldEnd = m_endTime.toSecsSinceEpoch();
    const bool toldRunning = m_running;
    const qint64 backAfter = toldRunning ? hours.offLength : hours.length - hours.offLength; // in each round from there on
    for (;; co_await seconds(0.1)) {
        const qint64 late = the<NetworkTime>().now().toSecsSinceEpoch() - toldEnd;
        const qint64 sinceRound = late % hours.length;
        const bool asTold = late < 0 || sinceRound >= backAfter;
        const qint64 end = late < 0 ? toldEnd : toldEnd + late - sinceRound + (asTold ? hours.length : backAfter);
        if (end == m_endTime.toSecsSinceEpoch()) continue;
        m_running = asTold == toldRunning;
        m_endTime = QDateTime::fromSecsSinceEpoch(end, Qt::UTC);
        emit changed();
    }
}

Outcome<Answer<GoldenNightsTables>> GoldenNights::getTables(Wait wait)
{
    const CommandTerms terms {
        .handler = "Tournament",
        .name = "GetTournament",
        .errorPrefix = "get_tournament_error:",
        .expected = { "no_tournament" },
        .sendsUserId = true,
        .wait = wait,
    };
    return ask(game(), Command<GoldenNightsTables> { terms, takeGoldenNightsStatus },
        ServerObjectMap().put("tournament_id", int(TournamentType::Realtime)));
}

bool GoldenNights::hasFreeTicketFor(int tableId) const
{
    return tableId == freeTableId && the<NetworkTime>().now() >= freeFrom;
}

QDateTime GoldenNights::freeTonight() const
{
    return m_endTime.isValid() && freeFrom >= m_endTime ? QDateTime() : freeFrom;
}

QString GoldenNights::startText() const
{
    if (!m_endTime.isValid()) return {};
    constexpr qint64 quarter = 15 * 60;
    const qint64 rounded = (m_endTime.toSecsSinceEpoch() + quarter - 1) / quarter * quarter;
    const int hour = QDateTime::fromSecsSinceEpoch(rounded).time().hour();
    const auto& texts = the<LocalizationManager>();
    const QString time = ' ' + texts.number((hour + 11) % 12 + 1) + ' ' + texts.getValue(hour >= 12 ? "time_pm" : "time_am");
    return texts.of("golden_nights_start", { time });
}

void GoldenNights::onClickGoldenNights(const QString& location)
{
    const int requiredLevel = the<ServerVariables>().getValue("gn_required_level", 0);
    if (the<UserData>().level() < requiredLevel) {
        showLevelNeeded(game(), requiredLevel);
        return;
    }
    auto& analytics = the<GoldenNightsAnalytics>();
    analytics.analyticsEnterLocation = location;
    if (m_running) {
        the<DialogManager>().spawnOnce<GoldenNightsPanel>(
            DialogShowOption::OnTop, [](GoldenNightsPanel& panel) { panel.load(); });
    } else {
        the<DialogManager>().spawnOnce<GoldenNightsClosed>();
        analytics.openedWhileClosed();
    }
}
