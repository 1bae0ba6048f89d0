#include "data/database.h"
#include "data/network_time.h"
#include "data/server_variables.h"
#include "goldennights/golden_nights.h"
#include "goldennights/golden_nights_match.h"
#include "link/analytics.h"
#include "support/message.h"
#include "support/stage.h"

#include <QTest>

struct NightEvents : AnalyticsService {
    void design(const QString& event, std::optional<double>) override { events << event.section(':', 3); }

    QStringList events;
};

class GoldenNightsTest : public QObject {
    Q_OBJECT

private slots:
    void theHoursStayWhereTheyAreWhenThePhoneTravels()
    {
        const auto live = [](const char* zone) {
            qputenv("TZ", zone);
            tzset();
        };
        Stage stage;
        live("Europe/Berlin");
        stage.game.the<ServerVariables>().setData({ { "gn_end_time", "1800000000" } });
        auto& nights = stage.game.the<GoldenNights>();
        nights.readState();
        live("Asia/Tokyo");
        QCOMPARE(nights.property("endTime").toDateTime().toSecsSinceEpoch(), 1800000000);
    }

    /** They are open every other hour. */
    void theHoursAreRightAfterAnyJumpOfTheClock()
    {
        Stage stage;
        QVERIFY(stage.game.the<Database>().init<TournamentKinds>(message(
            "{'tournaments': [{'id': 0, 'game_data_id': 0}, {'id': 1, 'game_data_id': 0}, {'id': 2, 'game_data_id': 0},"
            " {'id': 3, 'game_data_id': 0, 'length': 7200, 'off_length': 3600}]}")));
        stage.game.the<ServerVariables>().setData({ { "gn_end_time", "1800000000" } }); // closed until then
        auto& nights = stage.game.the<GoldenNights>();
        nights.readState();
        for (const qint64 rounds : { 0LL, 1LL, 1'000'000'000LL, 2LL }) {
            for (const bool open : { true, false, true }) {
                const qint64 end = 1800000000 + rounds * 7200 + (open ? 3600 : 7200);
                stage.game.the<NetworkTime>().updateTime((end - 600) * 1000);
                stage.pass(0.2);
                QCOMPARE(nights.getGoldenNightState(), open);
                QCOMPARE(nights.property("endTime").toDateTime().toSecsSinceEpoch(), end);
            }
        }
        stage.game.the<NetworkTime>().updateTime(1799999000'000);
        stage.pass(0.2);
        QVERIFY(!nights.getGoldenNightState());
    }

    void aRevengeWaitsUntilTheOpponentLeaves()
    {
        Stage stage;
        auto collector = std::make_unique<NightEvents>();
        const QStringList& events = collector->events;
        stage.game.keep<AnalyticsService>(std::move(collector));
        auto& dialogs = stage.game.the<DialogManager>();
        const auto agree = [&] {
            stage.pass(1);
            DialogMessage* box = dialogs.opened<DialogMessage>();
            const QString message = box ? box->message : QString();
            if (box) box->press(0);
            stage.pass(1);
            return message;
        };

        GoldenNightsMatch::enter(stage.game, { .table = { .id = 2, .entrance = 3, .gameBoard = {} }, .ticket = 3 });
        GoldenNightsMatch& match = *dialogs.opened<GoldenNightsMatch>();
        stage.pass(10);
        QCOMPARE(match.state(), GoldenNightsMatch::FindingMatch);
        match.onOpponentFound({});
        stage.pass(70); // the search doesn't run out any more
        QCOMPARE(match.state(), GoldenNightsMatch::MatchStarted);

        match.changeState(GoldenNightsMatch::MatchFinished);
        match.onClickRealtimeRevenge();
        QCOMPARE(match.state(), GoldenNightsMatch::WaitForRematch);
        match.onMatchDestroyed();
        QCOMPARE(agree(), "rematch_request_declined");
        match.onClickRealtimeRevenge();
        QCOMPARE(agree(), "match_destroyed");

        match.onClickRealtimeRematch();
        stage.pass(62.5);
        QCOMPARE(agree(), "not_found_opponent");
        QVERIFY(!dialogs.hasAny());
        QCOMPARE(events,
            (QStringList { "table_0:enter", "enough_ticket", "matches:rematch_send_request",
                "matches:rematch_request_declined", "table_0:enter", "enough_ticket", "timeout_find_match" }));
    }
};

QTEST_MAIN(GoldenNightsTest)
#include "golden_nights_test.moc"
