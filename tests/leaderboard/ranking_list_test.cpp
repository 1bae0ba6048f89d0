#include "engine/preferences.h"
#include "leaderboard/follower.h"
#include "leaderboard/ranking_list.h"
#include "support/stage.h"

#include <QTest>
#include <numeric>
#include <set>

static std::vector<int> ranksUpTo(int last)
{
    std::vector<int> ranks(size_t(last), 0);
    std::iota(ranks.begin(), ranks.end(), 1);
    return ranks;
}

class RankingListTest : public QObject {
    Q_OBJECT

private slots:
    void theOwnRowComesFromWhereItWasLastSeen_data()
    {
        QTest::addColumn<std::vector<int>>("ranks");
        QTest::addColumn<int>("own");
        QTest::addColumn<int>("stored");
        QTest::addColumn<int>("firstPlace");
        QTest::addColumn<double>("moving"); // seconds

        QTest::newRow("first visit") << ranksUpTo(5) << 1 << 0 << 4 << 0.75;
        QTest::newRow("eight places") << ranksUpTo(12) << 2 << 11 << 10 << 2.0;
        QTest::newRow("a thousand") << ranksUpTo(1000) << 0 << 5000 << 999 << 2.0;
        QTest::newRow("a fall") << ranksUpTo(9) << 5 << 2 << 1 << 1.0;
        QTest::newRow("out of a gap") << std::vector { 1, 2, 5, 6 } << 0 << 4 << 2 << 0.5;
        QTest::newRow("within a gap") << std::vector { 1, 2, 5 } << 2 << 4 << 2 << 0.0;
        QTest::newRow("a shared rank") << std::vector { 1, 2, 2 } << 2 << 2 << 2 << 0.0;
    }
    void theOwnRowComesFromWhereItWasLastSeen()
    {
        QFETCH(std::vector<int>, ranks);
        QFETCH(int, own);
        QFETCH(int, stored);
        QFETCH(int, firstPlace);
        QFETCH(double, moving);
        Stage stage;
        if (stored) stage.game.the<Preferences>().set("PrizeLadder57", stored);
        auto& list = stage.game.add(std::make_unique<RankingList>());
        list.initialize({ .ranks = ranks, .own = own, .memoryKey = "PrizeLadder57" });
        QCOMPARE(list.ownPlace(), firstPlace);

        std::set<int> taken { firstPlace };
        for (int row = 0; row < list.count(); ++row)
            if (row != own) QVERIFY(taken.insert(list.placeOf(row, firstPlace)).second);

        if (moving > 0) {
            stage.pass(1.5 + moving);
            QVERIFY(list.isLocked() && list.ownPlace() != own);
        }
        stage.pass(0.35);
        QVERIFY(!list.isLocked());
        QCOMPARE(list.ownPlace(), own);
        QCOMPARE(stage.game.the<Preferences>().get<int>("PrizeLadder57"), ranks[size_t(own)]);
    }

    void newRowsEndTheClimb()
    {
        Stage stage;
        auto& list = stage.game.add(std::make_unique<RankingList>());
        list.initialize({ .ranks = ranksUpTo(50), .own = 3, .memoryKey = "key" });
        stage.pass(2);
        list.initialize({ .ranks = { 4, 5, 9 }, .memoryKey = "key" });
        stage.pass(5);
        QVERIFY(!list.isLocked() && !stage.game.the<Preferences>().has("key"));
        QVERIFY(list.followsGap(0) && !list.followsGap(1) && list.followsGap(2));
        QCOMPARE(list.placeOf(1, list.ownPlace()), 1);
    }

    void aFollowerGoesATenthOfTheWayInAFrame()
    {
        Stage stage;
        auto& follower = stage.game.add(std::make_unique<Follower>());
        follower.target = 100;
        stage.pass(1 / 60.0);
        QCOMPARE(qRound(follower.position()), 10);
        stage.pass(2);
        QVERIFY(follower.position() >= 99 && follower.position() < 100);
    }
};

QTEST_MAIN(RankingListTest)
#include "ranking_list_test.moc"
