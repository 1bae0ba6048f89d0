#include "goldennights/golden_nights_match.h"
#include "link/analytics.h"
#include "support/stage.h"

#include <QTest>

struct NightEvents : AnalyticsService {
    void design(const QString& event, std::optional<double>) override { events << event.section(':', 3); }

    QStringList events;
};

class GoldenNightsMatchTest : public QObject {
    Q_OBJECT

private slots:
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

QTEST_MAIN(GoldenNightsMatchTest)
#include "golden_nights_match_test.moc"
