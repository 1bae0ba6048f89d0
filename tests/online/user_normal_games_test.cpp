#include "data/database.h"
#include "data/server_variables.h"
#include "data/user_data.h"
#include "data/user_game_data.h"
#include "online/user_normal_games.h"
#include "support/message.h"
#include "support/stage.h"

#include <QTest>

/** A player with the number 70, whose games have two categories and last a minute. */
struct Seventy : Stage {
    Seventy()
    {
        UserRecord me;
        me.id = 70;
        game.the<UserData>().init(me, {});
        game.the<Database>().init<NormalGamesManager>(
            message("{'games': [{'id': 1, 'type': 'Normal', 'game_data_id': 1, 'expiration': 60, 'rules': '[1, 2]'}]}"));
        game.the<UserNormalGames>();
    }
};

class UserNormalGamesTest : public QObject {
    Q_OBJECT

private slots:
    void goodOnesAreKeptAndCounted()
    {
        Seventy stage;
        stage.game.the<ServerVariables>().setData({ { "max_open_games_count", "3" } });
        auto& running = stage.game.the<UserNormalGames>();
        int limitReached = 0;
        connect(&running, &UserNormalGames::gameLimitReached, this, [&] { ++limitReached; });
        const auto game = [](const char* rest) { return QString("{'id': 1, 'normal_game_id': 1, %1}").arg(rest); };
        const QStringList games {
            game(
                "'user1': 70, 'user2': 5, 'score1': '9,-1', 'score2': '7,-1', 'last_played': 40000, 'last_roll': '0;33516'"),
            game("'user1': 5, 'user2': 70, 'score1': '9,-1', 'score2': '-1,-1', 'last_played': 39999"),
            game("'user1': 5, 'user2': 70, 'score1': '9,1', 'score2': '7,1', 'last_played': 0"),
            game("'user1': 70, 'user2': 5, 'score1': '9,1', 'score2': '7,1', 'last_played': 0"),
            game("'user1': 70, 'user2': 5, 'score1': '9,1', 'score2': '7', 'last_played': 0"),
            game("'user1': 70, 'user2': 5, 'score1': '9,x', 'score2': '7,1', 'last_played': 0"),
            game("'user1': 70, 'user2': 5, 'score1': '9,1', 'score2': '7,1', 'last_played': 0, 'last_roll': '9;33516'"),
            game("'user1': 70, 'user2': 5, 'score1': '9,1', 'score2': '7,1', 'last_played': 0, 'normal_game_id': 2"),
        };
        QVERIFY(stage.game.the<UserGameData>().gameListReceived(
            message(QString("{'clock': 100000, 'normal_games': [%1]}").arg(games.join(',')))));

        const std::vector<UserNormalGame>& normal = running.games();
        QCOMPARE(normal.size(), 4);
        QCOMPARE(normal[0].gameTurn, GameTurn::Mine);
        QCOMPARE(normal[0].lastRoll, "33516");
        QCOMPARE(normal[0].timeLeft, 0);
        QVERIFY(!normal[0].expired);
        QCOMPARE(normal[1].gameTurn, GameTurn::Started);
        QCOMPARE(normal[1].opponentId, 5);
        QCOMPARE(normal[1].opponentScores, std::vector({ 9, -1 }));
        QVERIFY(!normal[1].expired);
        QVERIFY(normal[2].isFinished() && !normal[2].expired);
        QCOMPARE(running.gameCount(), 3); // not the finished one that the opponent began
        QCOMPARE(limitReached, 1);
    }

    void anExpiredGameThatWasSeenDoesNotCount()
    {
        Seventy stage;
        const auto count = [&](const char* meta) {
            ServerObjectMap game = message("{'id': 1, 'normal_game_id': 1, 'user1': 70, 'user2': 5, 'score1': '-1,-1',"
                                           " 'score2': '-1,-1', 'last_played': 0}");
            ServerObjectArray games;
            games.add(game.put("meta", meta));
            stage.game.the<UserGameData>().gameListReceived(message("{'clock': 61000}").put("normal_games", games));
            return stage.game.the<UserNormalGames>().gameCount();
        };
        QCOMPARE(count(R"({"ExpiredViewer": 70})"), 0);
        QCOMPARE(count(R"({"ExpiredViewer": 5})"), 1);
        QCOMPARE(count("?"), 1);
        QVERIFY(stage.game.the<UserNormalGames>().games().at(0).expired);
    }
};

QTEST_GUILESS_MAIN(UserNormalGamesTest)
#include "user_normal_games_test.moc"
