#include "data/network_time.h"
#include "data/server_clock.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "mission/daily_mission.h"
#include "mission/mission_flow.h"
#include "support/message.h"
#include "support/stage.h"

#include <QTest>

class MissionTest : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        qputenv("TZ", "Europe/Berlin"); // where a day in March has 23 hours
        tzset();
    }

    void aMissionEndsAtMidnight()
    {
        Stage stage;
        auto& missions = stage.game.the<DailyMission>();
        const ServerObjectMap record = message("{'id': 8, 'mission_id': 2, 'count': 10}");
        const auto mission = read<dailyMissionClass>(ServerObjectMap(record).put("rewards",
            R"([{"percent": 33.3, "type": "gem", "count": 5.5}, {"percent": 100, "type": "castle", "count": 1}])"));
        QVERIFY(mission); // fractions don't spoil it
        QCOMPARE(mission->mileStone[0].percent, 33);
        QCOMPARE(mission->mileStone[0].reward(), (RewardData { RewardType::gem, 5 }));
        QCOMPARE(mission->mileStone[1].reward().type, RewardType::none);
        const auto lasts = [&](const QDateTime& from) {
            stage.game.the<ServerClock>().setServerClock(from.toMSecsSinceEpoch());
            missions.setDailyMission(*mission);
            return from.secsTo(missions.getDailyMission().endTime);
        };
        QCOMPARE(lasts({ QDate(2026, 3, 1), QTime(23, 59, 59) }), 1);
        QCOMPARE(lasts({ QDate(2026, 3, 1), QTime(0, 0) }), 24 * 3600);
        QCOMPARE(lasts({ QDate(2026, 3, 29), QTime(0, 0) }), 23 * 3600);

        QCOMPARE(lasts({ QDate(2026, 3, 1), QTime(23, 59, 59) }), 1);
        stage.game.clock().setDevice(stage.game.clock().device().addSecs(-5)); // as a phone corrects its clock
        stage.pass(2);
        missions.setDailyMission(*mission); // the next day's
        QVERIFY(missions.getDailyMission().endTime > stage.game.the<NetworkTime>().now());
    }

    /** The home data that tell of the new one's progress may come late. */
    void yesterdaysProgressEarnsNothingToday()
    {
        Stage stage;
        auto& missions = stage.game.the<DailyMission>();
        mileStoneClass gift;
        gift.percent = 50;
        missions.setDailyMission(
            { .id = 1, .missionId = 2, .count = 2000, .mileStone = { gift }, .fortuneWheelRewards = {}, .endTime = {} });
        missions.updateData({ .currentCount = 700 });
        missions.setDailyMission(
            { .id = 2, .missionId = 1, .count = 10, .mileStone = { gift }, .fortuneWheelRewards = {}, .endTime = {} });
        QVERIFY(!missions.dueMilestone());
    }
};

QTEST_MAIN(MissionTest)
#include "mission_test.moc"
