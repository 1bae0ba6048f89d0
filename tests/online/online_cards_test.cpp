#include "data/database.h"
#include "data/user_data.h"
#include "data/user_game_data.h"
#include "kit/dialog_manager.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "kit/route_manager.h"
#include "online/normal_match_games.h"
#include "online/online_cards.h"
#include "online/user_normal_games.h"
#include "server/core/configuration.h"
#include "support/message.h"
#include "support/stage.h"

#include <QTest>

class OnlineCardsTest : public QObject {
    Q_OBJECT

private slots:
    void games();
    void invitations();
};

/** A player with the number 7. */
struct Seven : Stage {
    Seven()
    {
        UserRecord me;
        me.id = 7;
        game.the<UserData>().init(me, {});
        game.the<Database>().init<NormalGamesManager>(configuration());
        game.the<UserNormalGames>();
        game.the<OnlineCards>().joinMenu();
        game.the<Loading>().addScene("Menu", "Menu/MenuScene");
        game.the<Loading>().loadScene("Menu");
    }

    /** A game in which each side has two categories. */
    static QString online(int id, const char* users, const char* scores, bool longAgo = false, const char* more = "")
    {
        const QStringList user = QString(users).split(' '), score = QString(scores).split(' ');
        return QString("{'id':%1,'normal_game_id':1,'user1':%2,'user2':%3,'score1':'%4','score2':'%5','last_played':%6%7}")
            .arg(id)
            .arg(user[0], user[1], score[0], score[1])
            .arg(longAgo ? 1000 : now)
            .arg(more);
    }

    void receive(const QStringList& online)
    {
        const QString list = "{'clock':%1,'normal_games':[%2]}";
        QVERIFY(game.the<UserGameData>().gameListReceived(message(list.arg(now).arg(online.join(',')))));
    }

    static constexpr qint64 now = 1'700'000'000'000;
};

void OnlineCardsTest::games()
{
    Seven player;
    auto& games = player.game.the<RunningGames>();
    const char* const seen = ",'meta':'{\\\"ExpiredViewer\\\":7}'";
    player.receive({
        Seven::online(1, "7 8", "5,-1 -1,-1"), // the opponent's turn
        Seven::online(2, "7 8", "-1,-1 -1,-1"),
        Seven::online(3, "8 7", "-1,-1 -1,-1"), // nobody has begun
        Seven::online(4, "8 7", "5,-1 -1,-1"),
        Seven::online(5, "7 8", "5,6 5,6"),
        Seven::online(6, "8 7", "5,6 5,6"), // seen by the player when it ended
        Seven::online(7, "7 8", "5,-1 -1,-1", true),
        Seven::online(8, "7 8", "5,-1 -1,-1", true, seen),
    });

    QStringList rows;
    for (const UserGameItem& game : games.items()) {
        rows << QString("%1 %2").arg(game.id).arg(game.state);
        QCOMPARE(game.order, GameCardOrder::Online); // or a pressed card let go when the turn passes
    }
    QCOMPARE(rows, QStringList({ "2 continue", "4 continue", "5 view", "7 view", "1 waiting" }));
    QCOMPARE(games.items()[0].lastMove, Seven::now);

    auto& whileTheOpponentPlays = player.game.the<NormalMatchGames>();
    whileTheOpponentPlays.requestGamesList(); // there is no server to answer
    QCOMPARE(whileTheOpponentPlays.rows()->count(), 3);
    player.receive({ Seven::online(2, "7 8", "-1,-1 -1,-1") });
    QCOMPARE(whileTheOpponentPlays.rows()->count(), 1);
}

void OnlineCardsTest::invitations()
{
    Seven player;
    QStringList resumed;
    player.game.the<RouteManager>().add("Match/Resume/Normal", [&](const QString& id) { resumed << id; });
    auto& games = player.game.the<RunningGames>();
    player.receive({ Seven::online(3, "8 7", "5,-1 -1,-1").replace("'normal_game_id':1", "'normal_game_id':2") });

    const auto answer = [&](int button) {
        games.open(0);
        player.pass(1);
        player.game.the<DialogManager>().opened<DialogMessage>()->press(button);
        player.pass(1);
        return resumed;
    };
    QCOMPARE(answer(0), QStringList());
    QCOMPARE(answer(2), QStringList("3"));
}

QTEST_MAIN(OnlineCardsTest)
#include "online_cards_test.moc"
