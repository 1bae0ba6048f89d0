#include "data/database.h"
#include "data/network_time.h"
#include "data/server_variables.h"
#include "goldennights/golden_nights.h"
#include "support/message.h"
#include "support/stage.h"

#include <QTest>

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
};

QTEST_MAIN(GoldenNightsTest)
#include "golden_nights_test.moc"
