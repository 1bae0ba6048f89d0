#include "kit/toast.h"
#include "match_table.h"
#include "platform/push_service.h"
#include "server/core/scripted_players.h"
#include "server/features/online/games.h"

#include <QTest>

/** The player is about to play their last category; the opponent has one more turn, or none. */
struct LastTurn : Table {
    explicit LastTurn(bool isFollowed)
    {
        const int me = player.userID();
        const int rival = ScriptedPlayer::any(server->random()).id;
        OnlineGame game = Games(*server).begin(NormalGameType::Normal, isFollowed ? me : rival, isFollowed ? rival : me);
        for (OnlineGame::Side* side : { &game.first, &game.second }) {
            side->scores.assign(13, 5);
            if (isFollowed || side->player == me) side->scores[12] = -1;
        }
        store(game);
        id = game.id;
        if (!resume(id) || !ready() || !roll()) qFatal("It isn't the player's turn");
        choose(12);
    }

    int id = -1;
};

/** As on a phone, where a push has a way of its own. */
static void push(Table& table, const QString& news)
{
    PushMessage message;
    message.body = "Emre scored 25";
    message.data = { { "type", "Game" }, { "d", news } };
    emit table.game.the<PushService>().messageReceived(message);
}

class NewsTest : public QObject {
    Q_OBJECT

private slots:
    void whoLeavesAsTheGameEndsSeesTheResultLater_data();
    void whoLeavesAsTheGameEndsSeesTheResultLater();
    void anEndIsSeenThoughTheServerDoesntTellIt_data();
    void anEndIsSeenThoughTheServerDoesntTellIt();
    void aDeclineKeepsNobodyFromTheNextGame();
    void lateNewsLeaveTheResult();
    void aMatchThatDoesntComeIsToldInTheMenu_data();
    void aMatchThatDoesntComeIsToldInTheMenu();
    void aQuickOpponentIsSeenWithoutAPush();
    void aSlowOpponentIsSeenWithTheNextList();
    void aMoveIsSeenWholeThoughAPushFollows();
};

void NewsTest::whoLeavesAsTheGameEndsSeesTheResultLater_data()
{
    QTest::addColumn<bool>("isQuick");
    QTest::newRow("the opponent plays before that") << true;
    QTest::newRow("the opponent plays while the curtain closes") << false;
}

void NewsTest::whoLeavesAsTheGameEndsSeesTheResultLater()
{
    QFETCH(bool, isQuick);
    LastTurn table(true);
    auto& opponentsAnswer = table.server->situations.instantOpponents;
    opponentsAnswer = isQuick;
    table.turn.onClickPlay();
    const double leaving = table.game.clock().time() + 0.7; // the dice still fly
    QVERIFY(table.passUntil([&] { return table.game.clock().time() > leaving; }));
    table.match.back();
    opponentsAnswer = true;
    Games(*table.server).start();
    QVERIFY(table.passUntil([&] { return table.game.the<Loading>().sceneName() == "Menu"; }));
    table.game.the<Loading>().fadeOut();

    QVERIFY(table.resume(table.id));
    QVERIFY(table.passUntil([&] { return table.result(); }));
}

void NewsTest::anEndIsSeenThoughTheServerDoesntTellIt_data()
{
    QTest::addColumn<bool>("isExpired");
    QTest::newRow("finished") << false;
    QTest::newRow("expired") << true;
}

void NewsTest::anEndIsSeenThoughTheServerDoesntTellIt()
{
    QFETCH(bool, isExpired);
    LastTurn table(true);
    QVERIFY(table.leave());
    OnlineGame game = table.stored();
    if (isExpired) game.lastPlayed = 0;
    if (!isExpired) game.first.scores[12] = game.second.scores[12] = 5;
    table.store(game);
    table.server->situations.lost = { "NORMAL_FinishGame", "NORMAL_ExpiredView" };
    QVERIFY(table.resume(table.id));
    QVERIFY(table.passUntil([&] { return table.result(); }));
}

void NewsTest::aDeclineKeepsNobodyFromTheNextGame()
{
    Table table;
    QVERIFY(table.find());
    const int declined = table.stored().id;
    table.game.the<RouteManager>().open("Match/New");
    push(table, QString(R"({"user_game_id":%1,"declined":true})").arg(declined)); // the curtain is still closing
    QVERIFY(table.passUntil([&] { return table.match.state() == Match::Opening; }));
    QVERIFY(table.stored().id != declined);
}

void NewsTest::lateNewsLeaveTheResult()
{
    LastTurn table(false);
    table.server->situations.latency = 300;
    table.turn.onClickPlay();
    const auto tellAgain = [&] { push(table, QString(R"({"user_game_id":%1})").arg(table.id)); };
    tellAgain();
    QVERIFY(table.passUntil([&] { return table.result(); }));
    tellAgain();
    QVERIFY(!table.game.the<Toast>().isShown());
}

void NewsTest::aMatchThatDoesntComeIsToldInTheMenu_data()
{
    QTest::addColumn<bool>("isNew");
    QTest::newRow("a new one") << true;
    QTest::newRow("the one on the screen, in which the opponent has played") << false;
}

void NewsTest::aMatchThatDoesntComeIsToldInTheMenu()
{
    QFETCH(bool, isNew);
    Table table;
    QVERIFY(table.find());
    table.server->situations.lost = { "NORMAL_FindMatch", "NORMAL_ResumeGame" };
    if (isNew)
        table.game.the<RouteManager>().open("Match/New");
    else
        push(table, QString(R"({"user_game_id":%1})").arg(table.stored().id));
    QVERIFY(table.passUntil([&] { return table.game.the<Loading>().sceneName() == "Menu"; }));
    table.game.the<Loading>().fadeOut();
    QVERIFY(table.passUntil([&] { return table.game.the<DialogManager>().opened<DialogMessage>(); }));
    QCOMPARE(table.closeMessage(), "no_answer");
}

void NewsTest::aQuickOpponentIsSeenWithoutAPush()
{
    Table table;
    table.server->situations.lost = { "PushMessage" };
    QVERIFY(table.find() && table.ready() && table.roll());
    table.choose(12);
    table.turn.onClickPlay();
    QVERIFY(table.passUntil([&] { return table.match.state() == Match::OpponentTurn; }));
    QVERIFY(table.passUntil([&] { return table.match.state() == Match::MyTurn; }));
}

void NewsTest::aSlowOpponentIsSeenWithTheNextList()
{
    Table table;
    table.server->situations.lost = { "PushMessage" };
    table.server->situations.instantOpponents = false;
    QVERIFY(table.find() && table.ready() && table.roll());
    table.choose(12);
    table.turn.onClickPlay();
    const double later = table.game.clock().time() + 10;
    QVERIFY(table.passUntil([&] { return table.game.clock().time() > later; }));
    QCOMPARE(table.match.state(), Match::OpponentTurn); // the list was asked for before the opponent had played
    push(table, R"({"user_game_id":0})"); // about another game, so the list is asked for once more
    QVERIFY(table.passUntil([&] { return table.match.state() == Match::MyTurn; }));
}

void NewsTest::aMoveIsSeenWholeThoughAPushFollows()
{
    Table table;
    table.server->situations.lost = { "PushMessage" };
    QVERIFY(table.find() && table.ready() && table.roll());
    table.choose(12);
    table.turn.onClickPlay();
    const auto* move = table.match.lastMove();
    QVERIFY(table.passUntil([&] { return move->stage() == OpponentController::Showing; }));
    push(table, QString(R"({"user_game_id":%1})").arg(table.stored().id));
    QVERIFY(table.passUntil([&] { return move->stage() == OpponentController::Flying; }));
}

QTEST_GUILESS_MAIN(NewsTest)
#include "news_test.moc"
