/*
 * Checks what the server offers as its clock moves on: which events a player meets at each hour,
 * whether tournaments keep their times after a change of schedule, and when a level course starts
 * again. Each test signs a player in on its own stage, skips hours there and asks the server
 * again.
 */
#include "data/user_data.h"
#include "server/hubs/levels/level_course.h"
#include "server/hubs/tournaments/tournament_schedule.h"
#include "support/online_stage.h"

#include <QTest>
#include <numeric>

namespace {

constexpr qint64 hour = 3600'000;

struct Evening : OnlineStage {
    Evening() { signIn(); }

    PlayerRecord player() { return server->record(game.the<UserData>().userID()); }
    TournamentSchedule schedule() { return TournamentSchedule(*server); }
    ServerObjectMap atHome(const QString& key)
    {
        PlayerRecord asking = player();
        return server->homeData.of(asking).get<ServerObjectMap>(key);
    }

    /** Races hide the board event, and tournaments the banners of features, unless there is only one. */
    QSet<QString> isOn()
    {
        QSet<QString> on;
        for (const ServerTournament& it : schedule().listed())
            if (it.isRunning(server->now()) && !it.series->newUsersUpTo) on << it.series->identifier;
        // The count is taken before a race takes the board event away, so a hidden board event
        // still counts as a tournament that is on.
        if (on.size() == 1) on << "features";
        if (atHome("race_data").get<qint32>("state") == 0) return on;
        on.remove("snake_and_ladder");
        return on << "race";
    }
};

/** As it was kept while tournaments came round daily. */
struct DailySchedule {
    static constexpr auto key = "tournament_schedule";
    qint64 time;

    template <class Fields> void fields(Fields& field) { field("time", time); }
};

}

class HoursTest : public QObject {
    Q_OBJECT

private slots:
    void whoeverPlaysAtOneHourOfTheDayMeetsEverythingWithinAWeek()
    {
        Evening stage;
        std::array<QSet<QString>, 24> met;
        // 168 steps of one hour visit each hour of the day seven times, and what is on then is
        // gathered under that hour.
        for (int hours = 0; hours < 7 * 24; ++hours, stage.skipHours(1))
            met[size_t(hours % 24)] += stage.isOn();
        // The measure is everything met at some hour, not a fixed list, so new events are covered
        // without a change here.
        const QSet<QString> all = std::accumulate(met.begin(), met.end(), QSet<QString>());
        for (const QSet<QString>& seen : met)
            QVERIFY2(seen == all, qPrintable("never " + QStringList((all - seen).values()).join(", ")));
    }

    void tournamentsOfADailyScheduleKeepTheirTimes()
    {
        Evening stage;
        // 49 hours is one hour into the third day. The tournament that is on must end at hour 52,
        // three hours from now, and the next one starts at hour 71.
        const qint64 first = stage.server->now() - 49 * hour;
        stage.server->commonRecord().save(DailySchedule { first });
        // The second start must find the same times as the first, so taking over the old record
        // may not shift them again.
        for (int start = 0; start < 2; ++start) {
            stage.startServer();
            const ServerTournament cove = stage.schedule().visible(GameKind::Ladder).value();
            QCOMPARE(cove.id, 202);
            QCOMPARE(cove.finish, first + (48 + 4) * hour);
            QCOMPARE(cove.nextStart, first + (72 - 1) * hour);
            QCOMPARE(stage.schedule().find(302)->nextStart, cove.nextStart + TournamentSchedule::period);
        }
    }

    void onlyWhoIsThroughACourseBeginsAnew()
    {
        Evening stage;
        const auto stand = [&](const char* course, int level) {
            stage.player().save(CourseStanding { level, level, 0, stage.server->now(), {} }, course);
        };
        stand("dice_world", 50);
        stand("prize_road", 29);
        // After 30 days the course at 50 is back at 0, while the one left at 29 stays there.
        for (const int worldLevel : { 50, 0 }) {
            QCOMPARE(stage.atHome("diceWorld").get<qint32>("dice_world_level"), worldLevel);
            QCOMPARE(stage.atHome("prizeRoad").get<qint32>("prize_road_level"), 29);
            stage.skipHours(30 * 24);
        }
    }
};

QTEST_GUILESS_MAIN(HoursTest)
#include "hours_test.moc"
