#include "data/user_data.h"
#include "server/hubs/tournaments/tournament_field.h"
#include "support/online_stage.h"

#include <QTest>

class LeagueServerTest : public QObject {
    Q_OBJECT

private slots:
    void onlyABoosterOfTheDayIsSoldAndOnlyItCostsATicket()
    {
        OnlineStage stage;
        stage.signIn();
        PlayerRecord player = stage.server->record(stage.game.the<UserData>().userID());
        player.change("ticket", 5 - player.amount("ticket"));
        const auto begin = [&](std::optional<int> booster) {
            ServerObjectMap request;
            if (booster) request.put("booster_id", *booster);
            return stage.server->tell(GameBeginning { player.id(), GameKind::Online, request }).refusal;
        };

        QCOMPARE(begin({}), "");
        QCOMPARE(begin(20), "no_such_booster");
        QCOMPARE(player.amount("ticket"), 5);
        QCOMPARE(begin(10), "");
        QCOMPARE(player.amount("ticket"), 4);
        stage.skipHours(24);
        QCOMPARE(begin(20), "");
        stage.skipHours(72); // the streak is broken
        QCOMPARE(begin(30), "no_such_booster");
        QCOMPARE(begin(10), "");
    }

    void aBoosterCountsUnlessTheGameIsLost()
    {
        OnlineStage stage;
        stage.signIn();
        const int player = stage.game.the<UserData>().userID();
        const TournamentField league(*stage.server, *TournamentSchedule(*stage.server).visible(GameKind::Online));
        const struct {
            const char* result;
            bool playedOut;
            int booster, total;
        } games[] { { "win", true, 10, 200 }, { "lose", true, 10, 300 }, { "lose", false, 10, 300 },
            { "win", true, -1, 400 } };
        stage.server->tell(GameFinished { player, GameKind::Online, "win", 0, 51, 0, false, 10 });
        QVERIFY(!league.scoreOf(player)); // no points, no place and no prize
        for (const auto& game : games) {
            stage.server->tell(
                GameFinished { player, GameKind::Online, game.result, 100, 51, 0, game.playedOut, game.booster });
            QCOMPARE(league.scoreOf(player), game.total);
        }
    }
};

QTEST_MAIN(LeagueServerTest)
#include "league_server_test.moc"
