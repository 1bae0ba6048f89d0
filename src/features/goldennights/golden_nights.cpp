#include "golden_nights.h"

#include "data/database.h"
#include "data/localization.h"
#include "data/network_time.h"
#include "data/server_variables.h"
#include "data/user_data.h"
#include "golden_nights_analytics.h"
#include "golden_nights_panel.h"
#include "kit/level_needed.h"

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

/** All is reckoned from what the login told: a damaged reply may move the clock on by any time, and the next one back. */
Routine GoldenNights::cycle()
{
    const TournamentClass hours = terms();
    if (hours.offLength <= 0 || hours.length <= hours.offLength) co_return;
    const QDateTime told = m_endTime;
    const bool opens = !m_running; // the state that begins each round from there on
    const qint64 change = opens ? hours.length - hours.offLength : hours.offLength;
    const auto secondsLate = [&] { return told.secsTo(the<NetworkTime>().now()); };
    constexpr qint64 leeway = 60; // a clock that is merely set right changes nothing
    for (qint64 begin = 0;;) {
        co_await until([&] {
            const bool isBefore = m_endTime > told && secondsLate() < begin - leeway;
            return isBefore || the<NetworkTime>().now() >= m_endTime;
        });
        const qint64 late = secondsLate();
        const qint64 sinceRound = late % hours.length;
        const bool isFirst = sinceRound < change;
        m_running = late < 0 ? !opens : opens == isFirst;
        begin = late - sinceRound + (isFirst ? 0 : change);
        m_endTime = late < 0 ? told : told.addSecs(late - sinceRound + (isFirst ? change : hours.length));
        emit changed();
    }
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
