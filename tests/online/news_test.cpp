#include "match_table.h"
#include "platform/push_service.h"
#include "server/core/scripted_players.h"
#include "server/features/online/games.h"

#include <QTest>

/** The player is about to play the last category; the opponent has one more turn, or none. */
struct LastTurn : Table {
    explicit LastTurn(bool opponentIsLast, int seed = 1)
    {
        server->random().seed(quint32(seed));
        const int rival = ScriptedPlayer::any(server->random()).id, me = player.userID();
        OnlineGame open
            = Games(*server).begin(NormalGameType::Normal, opponentIsLast ? me : rival, opponentIsLast ? rival : me);
        open.first.scores.assign(13, 5);
        open.second.scores.assign(13, 4);
        open.second.scores[12] = -1;
        if (opponentIsLast) open.first.scores[12] = -1;
        if (!opponentIsLast) open.lastPlayer = rival;
        if (!opponentIsLast) open.lastRoll = "12;11122";
        store(open);
        id = open.id;
        if (!resume(id) || !ready() || !roll()) qFatal("no turn");
        choose(12);
    }

    /** With the server awake, unlike `pass`. */
    void wait(double seconds)
    {
        const double end = game.clock().realTime() + seconds;
        passUntil([&] { return game.clock().realTime() >= end; });
    }

    int id = -1;
};

class NewsTest : public QObject {
    Q_OBJECT

private slots:
    /** The opponent's last move may be told while the curtain closes: then the match that is left mustn't use up its end. */
    void whoGoesHomeAsTheGameEndsFindsItThere()
    {
        for (int seed = 0; seed < 20; ++seed) {
            LastTurn table(true, seed);
            table.server->situations.instantOpponents = false;
            table.server->situations.latency = 40;
            table.turn.onClickPlay();
            table.wait(1);
            if (table.game.the<InputBlocker>().blocked()) continue; // the end has come
            QVERIFY(table.leave());
            table.game.the<Loading>().fadeOut();
            table.wait(8);
            const auto kept = GameStore(table.server->store()).find(table.id);
            QVERIFY2(kept && !kept->side(table.player.userID()).hasSeenEnd, qPrintable("seed " + QString::number(seed)));
        }
    }

    void lateNewsLeaveTheResult()
    {
        LastTurn table(false);
        table.server->situations.latency = 300;
        table.turn.onClickPlay();
        table.wait(0.05);
        PushMessage message { "a slow push service", "Mira scored 25", {} };
        message.data["type"] = "Game";
        message.data["d"] = QString(R"({"user_game_id":%1})").arg(table.id);
        emit table.game.the<PushService>().messageReceived(message);
        QVERIFY(table.passUntil([&] { return table.result() != nullptr; }));
    }

    void aQuickOpponentIsSeenWithoutAPush()
    {
        Table table;
        table.server->situations.lost = QStringList { "PushMessage" };
        QVERIFY(table.find() && table.ready() && table.roll());
        table.choose(12);
        table.turn.onClickPlay();
        QVERIFY(table.passUntil([&] { return table.match.state() == Match::OpponentTurn; }));
        QVERIFY(table.passUntil([&] { return table.match.state() == Match::MyTurn; }));
    }
};

QTEST_MAIN(NewsTest)
#include "news_test.moc"
