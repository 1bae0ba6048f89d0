#include "data/network_time.h"
#include "data/resource_holdings.h"
#include "data/user_data.h"
#include "duel/hot_duel_end_page.h"
#include "duel/hot_duel_start_page.h"
#include "duel/in_game_dialog_message.h"
#include "duel/install_duel.h"
#include "duel/realtime_game_manager.h"
#include "duel/realtime_select_table_dialog.h"
#include "duel/realtime_user_game.h"
#include "duel/turn_clock.h"
#include "kit/dialog_message.h"
#include "link/analytics.h"
#include "match/board_modifiers.h"
#include "match/install_match.h"
#include "match/match.h"
#include "server/features/duel/duel.h"
#include "server/features/duel/duel_referee.h"
#include "server/hubs/duels/duel_houses.h"
#include "server/hubs/tournaments/tournament_field.h"
#include "support/online_stage.h"
#include "support/time_of_day.h"
#include "tournaments/install_tournaments.h"
#include "tournaments/tournaments_manager.h"

#include <QLoggingCategory>
#include <QSignalSpy>
#include <QTest>

namespace {

struct SpendingLog : AnalyticsService {
    QStringList sinks;

    void resource(Flow flow, const QString&, int amount, const QString&, const QString& item) override
    {
        if (flow == Flow::sink) sinks << item + ' ' + QString::number(amount);
    }
};

/** Somebody at a window of their own. */
struct Duelist {
    explicit Duelist(Game& game)
        : game(game)
        , spending(*new SpendingLog)
    {
        game.keep<AnalyticsService>(std::unique_ptr<AnalyticsService>(&spending));
        game.the<Loading>().addScene("Menu", "Menu/MenuScene");
        installMatch(game);
        installTournaments(game);
        installDuel(game);
    }

    int id() const { return game.the<UserData>().userID(); }
    Match& match() const { return game.the<Match>(); }
    PlayerController& turn() const { return *match().turn(); }
    template <class Dialog> Dialog* sees() const { return game.the<DialogManager>().opened<Dialog>(); }
    bool mayRoll() const { return turn().canRoll() && !turn().isRollPaused(); }
    int turnsTaken() const { return 13 - int(std::ranges::count(match().me()->sheet().stored(), Sheet::notPlayed)); }

    RealtimeGameTable table(size_t number) const
    {
        const int tournament = game.the<TournamentsManager>().firstHotDuelTournamentController()->data().id;
        return game.the<RealtimeGameManager>().getRealtimeGameTablesByTournamentId(tournament).at(number);
    }
    void search(size_t number) { HotDuelStartPage::show(game, std::make_shared<DuelTableChoice>(table(number))); }
    /** From the end of the sheet, so that a play is never where a miss would be. */
    void choose()
    {
        for (RuleController* rule : match().board()->rules())
            rule->onClickRule();
    }
    void act()
    {
        if (turn().rollCounter() == 0) return turn().onClickRoll();
        choose();
        turn().onClickPlay();
    }

    Game& game;
    SpendingLog& spending;
    bool plays = true;
    bool sleeps = false;
};

/** Two games on one server. Whatever goes wrong happens to Sara. */
struct TwoGames : OnlineStage {
    TwoGames()
    {
        server->situations.instantOpponents = false;
        other.game.the<Loading>().addScene("Loading", "Start/LoadingScene");
        other.game.the<Loading>().fadeOut();
        other.game.clock().sleep(1);
        signIn(other.game);
        signIn();
        for (Duelist* player : { &me, &sara }) {
            recordOf(*player).change("gem", 200 - recordOf(*player).amount("gem"));
            recordOf(*player).change("ticket", 2 - recordOf(*player).amount("ticket"));
            player->game.the<UserData>().setGem(200);
            player->game.the<UserData>().setTicket(2);
        }
    }

    PlayerRecord recordOf(const Duelist& player) { return server->record(player.id()); }
    RunningDuel kept() { return server->record(recordOf(sara).load<DuelSeat>().host).load<RunningDuel>(); }

    bool until(const std::function<bool()>& holds, double seconds = 600)
    {
        const double latest = game.clock().realTime() + seconds;
        const auto frame = [&] {
            if (holds() || game.clock().realTime() > latest) return true;
            for (Duelist* player : { &me, &sara })
                if (player->plays && !player->sleeps) player->act();
            sara.sleeps ? other.game.clock().sleep(1 / 60.0) : other.game.frames().step(1 / 60.0);
            return false;
        };
        passUntil(frame, std::numeric_limits<int>::max());
        return holds();
    }
    void wait(double seconds)
    {
        until([] { return false; }, seconds);
    }
    /** Until Sara, who then holds still, is to roll for the third time in the duel. */
    bool begin(size_t table)
    {
        me.search(table);
        wait(8); // Sara is here, so nobody scripted sits down yet
        sara.search(table);
        const bool begun
            = until([&] { return sara.match().state() != Match::Preparing && sara.turnsTaken() == 2 && sara.mayRoll(); });
        sara.plays = false;
        return begun;
    }
    bool saraRolls()
    {
        if (!until([&] { return sara.mayRoll(); }, 3)) return false;
        if (sara.turn().dice().at(0)->saved) sara.turn().onClickSaveDice(0); // five of a kind
        sara.turn().onClickRoll();
        return until(
            [&] { return sara.turn().canHold() && sara.match().showing<RealtimeUserGame>()->isNextRollReady(); }, 3);
    }
    void cutSaraOff()
    {
        server->situations.lost << "Connection";
        sara.game.the<RealtimeServerManager>().killConnection();
    }
    void letSaraBackAfter(double seconds)
    {
        wait(seconds);
        server->situations.lost.clear();
    }

    Stage other;
    Duelist me { game };
    Duelist sara { other.game };
};

using Trouble = std::function<void(TwoGames&)>;

}

class DuelTest : public QObject {
    Q_OBJECT

private slots:
    void initTestCase() { QLoggingCategory::setFilterRules("brisundal.*.info=false\nbrisundal.*.debug=false"); }
    void bothSeeTheSameEnd_data();
    void bothSeeTheSameEnd();
    void nobodyIsOnTurnInAPause();
    void helpIsPaidOnceAndNeverWaitedFor();
    void aRefusedMoveIsTakenBack_data();
    void aRefusedMoveIsTakenBack();
    void aPlayThatComesAfterTheEndIsTakenBack();
    void aResultThatIsToldOnceIsHeard();
    void aRivalWhoGivesUpIsHeardToTheLast();
    void aRefusalKeepsTheNextRollThatCameMeanwhile();
    void aRollThatIsRefusedTooLateHasUsedUpNothing();
    void aClockThatGoesWrongLengthensNoTurn();
    void aRollThatNobodyAnswersCostsOneTurnAtMost();
    void aRollCountsForTheTurnInWhichItArrives();
    void aForgottenDuelCanBeLeft_data();
    void aForgottenDuelCanBeLeft();
    void aRefusedSearchSaysWhy_data();
    void aRefusedSearchSaysWhy();
    void whoOwesGemsPlaysWhereNoneAreDue();
    void aRivalWhoComesLateClosesTheBox();
    void whoHasGoneIsNotSeated();
    void whoSeeksSomebodyElseIsNotTurnedDown();
    void bothKnowWhatBecomesOfRevenge_data();
    void bothKnowWhatBecomesOfRevenge();
    void aMessageReadsAsItWasSaid();
    void aMissedTurnScattersItsBubble();
};

void DuelTest::bothSeeTheSameEnd_data()
{
    QTest::addColumn<Trouble>("trouble");
    QTest::addColumn<int>("misses"); // Sara's
    QTest::addColumn<QString>("forfeits"); // by which reason
    const auto row = [](const char* name, int misses, const QString& forfeits, const Trouble& trouble) {
        QTest::newRow(name) << trouble << misses << forfeits;
    };
    const auto untilMyTurn = [](TwoGames& games) {
        games.me.plays = false;
        games.sara.plays = true;
        games.until([&] { return games.me.mayRoll(); });
    };

    // At this table a turn has 22 seconds, the second miss loses, and ice lies on the first cell
    row("undisturbed", 0, "", [](TwoGames&) { });
    row("a miss", 1, "", [](TwoGames& games) { games.wait(23); });
    row("a miss amid rolls", 1, "", [](TwoGames& games) {
        games.wait(19.7);
        games.sara.turn().onClickRoll();
        games.wait(3);
    });
    row("too many misses", 2, "duel_out_of_time", [](TwoGames& games) { games.wait(60); });
    row("gives up", 0, "surrender", [](TwoGames& games) {
        games.sara.match().back();
        games.sara.sees<DialogMessage>()->press(0);
    });
    row("paused for a turn", 1, "", [](TwoGames& games) {
        games.sara.sleeps = true;
        games.wait(32);
    });
    row("paused for a minute", 2, "duel_out_of_time", [](TwoGames& games) {
        games.sara.sleeps = true;
        games.wait(60);
        games.sara.sleeps = false;
        games.wait(3);
    });
    row("cut off in the rival's turn", 0, "", [=](TwoGames& games) {
        untilMyTurn(games);
        games.cutSaraOff();
        games.wait(17);
        games.me.plays = true; // in time, but Sara's clock takes it for a miss
        games.letSaraBackAfter(6);
    });
    row("cut off, and rolls", 1, "", [](TwoGames& games) {
        games.cutSaraOff();
        games.sara.turn().onClickRoll();
        games.letSaraBackAfter(26);
    });
    row("cut off, and plays", 1, "", [](TwoGames& games) {
        games.saraRolls();
        games.cutSaraOff();
        games.sara.act();
        games.letSaraBackAfter(26);
    });
    row("a play that comes too late", 1, "", [](TwoGames& games) {
        games.saraRolls();
        games.me.plays = false;
        games.cutSaraOff();
        games.sara.act();
        games.letSaraBackAfter(22);
        games.until([&] { return games.sara.game.the<TurnClock>().isRunning(); });
    });
    row("the last reply can't be read", 0, "", [](TwoGames& games) {
        games.server->situations.damage = [](const QString&, ServerObjectMap message) {
            const bool isReply = message.has("turn_time") && message.record().get<QString>("CMD") == "PlayRound";
            return isReply && message.record().get<bool>("was_last_round") ? message.put("turn_time", "soon") : message;
        };
    });
    row("the server starts again", 0, "", [](TwoGames& games) {
        games.wait(5); // all that was said has been acknowledged
        games.startServer();
    });
}

void DuelTest::bothSeeTheSameEnd()
{
    QFETCH(Trouble, trouble);
    QFETCH(int, misses);
    QFETCH(QString, forfeits);
    TwoGames games;
    Duelist &me = games.me, &sara = games.sara;
    QVERIFY(games.begin(2));
    QCOMPARE(sara.match().opponent()->profile().id, me.id());

    trouble(games);
    me.plays = sara.plays = true;
    sara.sleeps = false;
    QVERIFY(games.until([&] { return me.sees<HotDuelEndPage>() && sara.sees<HotDuelEndPage>(); }));

    const MatchResult::End &mine = me.sees<HotDuelEndPage>()->end, &hers = sara.sees<HotDuelEndPage>()->end;
    QCOMPARE(mine.score, hers.opponentScore);
    QCOMPARE(hers.score, mine.opponentScore);
    const bool isPlayed = forfeits.isEmpty();
    const bool iWin = !isPlayed || mine.score > hers.score, sheWins = isPlayed && hers.score > mine.score;
    QCOMPARE(mine.result == MatchResult::Win, iWin);
    QCOMPARE(hers.result == MatchResult::Win, sheWins);
    QCOMPARE(static_cast<const DuelSheet&>(sara.match().me()->sheet()).misses(), misses);

    for (const auto& [player, rival] : { std::pair(&me, &sara), std::pair(&sara, &me) }) {
        const Sheet &own = player->match().me()->sheet(), &seen = rival->match().opponent()->sheet();
        const MatchResult::End& end = player->sees<HotDuelEndPage>()->end;
        QCOMPARE(own.stored(), seen.stored());
        QCOMPARE(own.total(), end.score);
        for (int cell = 0; cell < 13; ++cell)
            QCOMPARE(own.wasMissed(cell), seen.wasMissed(cell));

        const int quitter = isPlayed ? MatchResult::Nobody : player == &me ? MatchResult::Opponent : MatchResult::Me;
        QCOMPARE(player->sees<HotDuelEndPage>()->property("quitter").toInt(), quitter);
        if (!isPlayed) QCOMPARE(player->sees<HotDuelEndPage>()->property("reason").toString(), forfeits);

        const int gems = end.result == MatchResult::Win ? 240 : end.result == MatchResult::Draw ? 200 : 150;
        QCOMPARE(player->game.the<UserData>().gem(), gems);
        QCOMPARE(games.recordOf(*player).amount("gem"), gems);
        QCOMPARE(player->game.the<UserData>().ticket(), 1);
        QCOMPARE(games.recordOf(*player).amount("ticket"), 1);
        QCOMPARE(player->game.the<UserData>().profile().exp, 0); // the next home data bring it
    }
    const TournamentField field(*games.server, *TournamentSchedule(*games.server).visible(GameKind::Duel));
    QCOMPARE(field.scoreOf(me.id()), mine.score * (iWin ? 3 : 1));
}

void DuelTest::nobodyIsOnTurnInAPause()
{
    TwoGames games;
    const auto marks = [](const Duelist& player) {
        return QPair(player.match().me()->isOnTurn(), player.match().opponent()->isOnTurn());
    };
    QVERIFY(games.begin(0) && games.saraRolls());
    QCOMPARE(marks(games.sara), QPair(true, false));
    QCOMPARE(marks(games.me), QPair(false, true));
    games.me.plays = false;
    const auto notice = [&] { return games.me.match().property("notice").toString(); };
    games.sara.act();
    games.wait(0.8);
    QCOMPARE(notice(), "player_turn");
    games.wait(0.4);
    QCOMPARE(notice(), "");
    QCOMPARE(marks(games.sara), QPair(false, false));
    QCOMPARE(marks(games.me), QPair(false, false));
    QCOMPARE(games.me.match().state(), Match::MyTurn); // which it is told
    games.wait(0.9);
    QCOMPARE(marks(games.sara), QPair(false, true));
    QCOMPARE(marks(games.me), QPair(true, false));
}

void DuelTest::helpIsPaidOnceAndNeverWaitedFor()
{
    TwoGames games;
    Duelist& sara = games.sara;
    QVERIFY(games.begin(0));
    sara.spending.sinks.clear();
    games.server->situations.latency = 700;

    sara.turn().onClickRoll();
    QVERIFY(sara.turn().dice().at(0)->rolling);
    QVERIFY(games.until([&] { return sara.turn().canHold(); }, 0.65));
    QVERIFY(!sara.turn().canRoll()); // the next roll isn't there yet
    games.server->situations.latency = 0;
    for (int roll = 0; roll < 3; ++roll) // with the free one
        QVERIFY(games.saraRolls());
    QVERIFY(games.until([&] { return sara.mayRoll(); }, 3));
    sara.turn().onClickRoll(); // the reset
    QVERIFY(games.saraRolls());
    sara.act();

    QVERIFY(games.until([&] { return sara.mayRoll(); }));
    sara.turn().onClickRoll();
    for (int roll = 0; roll < 3; ++roll) {
        QVERIFY(games.until([&] { return sara.mayRoll(); }, 3));
        sara.turn().onClickSaveDice(roll + 1);
        QVERIFY(games.saraRolls());
    }
    QCOMPARE(
        sara.match().showing<RealtimeUserGame>()->currentRound.diceString(), games.kept().side(sara.id()).round.lastRoll);
    QCOMPARE(games.recordOf(sara).amount("gem"), 185);
    QCOMPARE(sara.game.the<UserData>().gem(), 185);
    const int table = games.kept().tableId;
    QCOMPARE(sara.spending.sinks,
        (QStringList { QString("ResetRound_Table%1 10").arg(table), QString("ExtraRoll_Table%1 5").arg(table) }));
}

void DuelTest::aRefusedMoveIsTakenBack_data()
{
    QTest::addColumn<bool>("plays");
    QTest::newRow("Roll") << false;
    QTest::newRow("PlayRound") << true;
}

void DuelTest::aRefusedMoveIsTakenBack()
{
    QFETCH(bool, plays);
    TwoGames games;
    Duelist& sara = games.sara;
    QVERIFY(games.begin(0) && games.saraRolls());
    const QString dice = games.kept().side(sara.id()).round.lastRoll;

    games.server->situations.refused << QTest::currentDataTag();
    plays ? sara.act() : sara.turn().onClickRoll();
    games.wait(10);
    games.server->situations.refused.clear();
    QVERIFY(!sara.sees<DialogMessage>() && sara.mayRoll() && sara.game.the<TurnClock>().isRunning());
    QCOMPARE(sara.turnsTaken(), 2);
    QCOMPARE(sara.match().showing<RealtimeUserGame>()->currentRound.diceString(), dice);
    sara.act();
    QVERIFY(games.until([&] { return games.kept().side(sara.id()).scores == sara.match().me()->sheet().stored(); }, 1));
}

void DuelTest::aPlayThatComesAfterTheEndIsTakenBack()
{
    TwoGames games;
    QVERIFY(games.begin(0) && games.saraRolls());
    games.me.plays = false;
    games.server->situations.latency = 300;
    games.me.match().back();
    games.me.sees<DialogMessage>()->press(0);
    games.wait(0.1);
    games.sara.act(); // she hasn't heard yet that her rival gives up
    QVERIFY(games.until([&] { return games.sara.sees<HotDuelEndPage>(); }, 10));
    QCOMPARE(games.sara.turnsTaken(), 2);
}

void DuelTest::aResultThatIsToldOnceIsHeard()
{
    TwoGames games;
    QVERIFY(games.begin(0));
    games.me.plays = false;
    games.server->situations.latency = 300;
    games.server->situations.refused << "Roll";
    games.server->situations.damage = [told = false](const QString& command, ServerObjectMap reply) mutable {
        const bool isResult = command == "GameFinished" && reply.get<QString>("playerState") == "finished";
        return isResult && std::exchange(told, true) ? ServerObjectMap().put("CMD", command).put("reject", "told") : reply;
    };
    games.sara.turn().onClickRoll(); // when that is refused, she asks whether the duel is over
    games.wait(0.05);
    games.me.match().back();
    games.me.sees<DialogMessage>()->press(0); // and so it is, by the time that her question arrives
    QVERIFY(games.until([&] { return games.sara.sees<HotDuelEndPage>(); }, 10));
    games.wait(10);
    QVERIFY(!games.sara.sees<DialogMessage>());
}

/** To a game whose server time is wrong, a duel that runs seems over. */
void DuelTest::aRivalWhoGivesUpIsHeardToTheLast()
{
    TwoGames games;
    Duelist& sara = games.sara;
    QVERIFY(games.begin(2) && games.saraRolls());
    games.me.plays = false;
    int refusals = 0;
    games.server->situations.damage = [&](const QString& command, const ServerObjectMap& reply) {
        refusals += command == "GameFinished" && reply.has("reject");
        return reply;
    };
    auto& time = sara.game.the<NetworkTime>();
    time.updateTime(time.now().addSecs(60).toMSecsSinceEpoch());
    sara.act();
    QVERIFY(games.until([&] { return refusals == 3; }, 20));
    games.wait(1); // it is about to be given up as gone
    games.me.match().back();
    games.me.sees<DialogMessage>()->press(0);
    QVERIFY(games.until([&] { return sara.sees<HotDuelEndPage>(); }, 10));
    QCOMPARE(sara.sees<HotDuelEndPage>()->end.result, MatchResult::Win);
}

void DuelTest::aRefusalKeepsTheNextRollThatCameMeanwhile()
{
    TwoGames games;
    Duelist& sara = games.sara;
    QVERIFY(games.begin(0) && games.saraRolls());
    games.server->situations.refused << "PlayRound";
    sara.act();
    emit sara.game.the<RealtimeGameRequestHandler>().nextRoundDataReceive("65656");
    games.wait(3);
    QVERIFY(sara.mayRoll());
    sara.turn().onClickRoll();
    QCOMPARE(sara.match().showing<RealtimeUserGame>()->currentRound.diceString(), "65656");
}

void DuelTest::aRollThatIsRefusedTooLateHasUsedUpNothing()
{
    TwoGames games;
    Duelist& sara = games.sara;
    QVERIFY(games.begin(2));
    games.cutSaraOff();
    sara.turn().onClickRoll();
    games.wait(26); // that turn was missed, and it is hers again
    games.server->situations.refused << "Roll";
    games.letSaraBackAfter(0);
    QVERIFY(games.until([&] { return sara.mayRoll(); }, 15));
}

void DuelTest::aRollThatNobodyAnswersCostsOneTurnAtMost()
{
    TwoGames games;
    Duelist& sara = games.sara;
    QVERIFY(games.begin(2));
    games.server->situations.lost << "Roll"
                                  << "NextRoundData";
    sara.turn().onClickRoll();
    games.wait(1);
    games.server->situations.lost.clear();
    QVERIFY(games.until([&] { return sara.mayRoll(); }, 60));
}

void DuelTest::aRollCountsForTheTurnInWhichItArrives()
{
    TwoGames games;
    Duelist& sara = games.sara;
    QVERIFY(games.begin(2));
    games.cutSaraOff();
    sara.turn().onClickRoll();
    games.letSaraBackAfter(26); // that turn was missed, and it is hers again
    QVERIFY(games.until([&] { return games.kept().side(sara.id()).round.round().hasDice() && sara.mayRoll(); }, 15));
    const QString dice = games.kept().side(sara.id()).round.lastRoll;
    QCOMPARE(sara.match().showing<RealtimeUserGame>()->currentRound.diceString(), dice);
    QCOMPARE(sara.turn().rollCounter(), 1);
}

void DuelTest::aForgottenDuelCanBeLeft_data()
{
    QTest::addColumn<bool>("givesUp");
    QTest::addColumn<bool>("isRefused");
    QTest::addColumn<int>("seconds");
    QTest::newRow("by giving up") << true << true << 10;
    QTest::newRow("by giving up, which no server has to refuse") << true << false << 10;
    QTest::newRow("when nothing has been heard for some turns") << false << false << 160;
}

void DuelTest::aForgottenDuelCanBeLeft()
{
    QFETCH(bool, givesUp);
    QFETCH(bool, isRefused);
    QFETCH(int, seconds);
    TwoGames games;
    QVERIFY(games.begin(0));
    games.server->store().run("UPDATE records SET record = x'00' WHERE name = 'duel/'");
    games.server->situations.damage = [&](const QString& command, ServerObjectMap reply) {
        if (command == "GiveUp" && !isRefused) reply.remove("reject");
        return reply;
    };
    games.sara.turn().onClickRoll();
    games.wait(10);
    QVERIFY(!games.sara.sees<DialogMessage>() && games.sara.mayRoll()); // only that move was refused
    const auto isGone = [&] {
        const auto* box = games.sara.sees<DialogMessage>();
        return box && box->message == "duel_is_gone";
    };
    for (int tries = 0; givesUp && !isGone() && tries < seconds; ++tries) { // again and again, as nothing seems to happen
        games.sara.match().back();
        games.sara.sees<DialogMessage>()->press(0);
        games.wait(1);
    }
    QVERIFY(games.until(isGone, givesUp ? 0 : seconds));
    games.sara.sees<DialogMessage>()->press(0);
    QVERIFY(games.until([&] { return games.sara.game.the<Loading>().sceneName() == "Menu"; }, 3));
}

void DuelTest::aRefusedSearchSaysWhy_data()
{
    QTest::addColumn<QString>("message");
    QTest::newRow("ticket") << "no_ticket";
    QTest::newRow("gem") << "no_gem";
}

void DuelTest::aRefusedSearchSaysWhy()
{
    QFETCH(QString, message);
    TwoGames games;
    const QString currency = QTest::currentDataTag();
    games.recordOf(games.sara).change(currency, -games.recordOf(games.sara).amount(currency)); // the game thinks otherwise
    games.sara.search(1);
    QVERIFY(games.until([&] { return games.sara.sees<DialogMessage>(); }, 5));
    QCOMPARE(games.sara.sees<DialogMessage>()->message, message);
}

void DuelTest::whoOwesGemsPlaysWhereNoneAreDue()
{
    TwoGames games;
    games.sara.game.the<UserData>().setGem(-3);
    RealtimeSelectTableDialog::startHotDuel(games.sara.game);
    games.sara.sees<RealtimeSelectTableDialog>()->onClickTable(0);
    QVERIFY(games.until([&] { return games.sara.sees<HotDuelStartPage>(); }, 1));
}

void DuelTest::aRivalWhoComesLateClosesTheBox()
{
    TwoGames games;
    Duelist& sara = games.sara;
    sara.search(0);
    games.wait(3);
    games.cutSaraOff();
    QVERIFY(games.until([&] { return sara.sees<DialogMessage>(); }, 31));
    QCOMPARE(sara.sees<DialogMessage>()->message, "realtime_not_found_opponent");
    QCOMPARE(sara.game.the<UserData>().ticket(), 2);

    const auto table = games.server->the<DuelHouses>().find(sara.table(0).id);
    DuelReferee::begin(*games.server, table->first, sara.id(), 1001); // before her cancelling arrives
    games.letSaraBackAfter(0);
    QVERIFY(games.until([&] { return sara.turnsTaken() == 13 && sara.sees<HotDuelEndPage>(); }));
    QVERIFY(!sara.sees<DialogMessage>());
    QCOMPARE(sara.game.the<UserData>().ticket(), 1);
    QCOMPARE(sara.match().me()->sheet().total(), sara.sees<HotDuelEndPage>()->end.score);
}

void DuelTest::whoHasGoneIsNotSeated()
{
    TwoGames games;
    Duelist& sara = games.sara;
    sara.search(0);
    games.wait(3);
    games.cutSaraOff();
    games.wait(12);
    QCOMPARE(games.recordOf(sara).amount("ticket"), 2);
    games.letSaraBackAfter(0);
    QVERIFY(games.until([&] { return games.recordOf(sara).amount("ticket") == 1; }, 10)); // back in time for a rival
}

void DuelTest::whoSeeksSomebodyElseIsNotTurnedDown()
{
    TwoGames games;
    DuelReferee::begin(*games.server, games.server->the<DuelHouses>().find(2)->first, games.me.id(), games.sara.id());
    DuelReferee::of(*games.server, games.sara.id())->giveUp({});
    games.me.search(0);
    games.wait(5);
    games.server->tell(LoggedIn { games.sara.id() }); // she has closed the game, and is back
    QVERIFY(games.until([&] { return games.recordOf(games.me).amount("ticket") == 1; }, 15));
}

void DuelTest::bothKnowWhatBecomesOfRevenge_data()
{
    QTest::addColumn<Trouble>("steps"); // after a duel that Sara has lost
    QTest::addColumn<QString>("saraReads");
    QTest::addColumn<QString>("iRead");
    const auto ask = [](Duelist& player) { player.sees<HotDuelEndPage>()->onClickRealtimeRevenge(); };
    const auto answer = [=](TwoGames& games, int button) {
        ask(games.sara);
        QVERIFY(games.until([&] { return games.me.sees<DialogMessage>(); }, 5));
        games.me.sees<DialogMessage>()->press(button);
    };
    const auto row = [](const char* name, const QString& saraReads, const QString& iRead, const Trouble& steps) {
        QTest::newRow(name) << steps << saraReads << iRead;
    };

    row("yes", "", "", [=](TwoGames& games) { answer(games, 1); });
    row("both ask", "", "", [=](TwoGames& games) {
        ask(games.sara);
        ask(games.me);
    });
    row("no", "rematch_request_declined", "", [=](TwoGames& games) { answer(games, 0); });
    row("I have left", "match_destroyed", "", [=](TwoGames& games) {
        games.me.sees<HotDuelEndPage>()->close();
        games.wait(1);
        ask(games.sara);
    });
    row("I seek somebody else", "rematch_request_declined", "", [=](TwoGames& games) {
        ask(games.sara);
        games.wait(1);
        games.me.sees<HotDuelEndPage>()->onClickCollect();
    });
    row("I start the game again", "rematch_request_declined", "", [=](TwoGames& games) {
        ask(games.sara);
        games.wait(4);
        games.signIn();
        QVERIFY(games.until([&] { return games.sara.sees<DialogMessage>(); }, 1));
        games.me.game.the<DialogManager>().closeAll(); // as the new start does
    });
    row("Sara cancels", "", "match_destroyed", [=](TwoGames& games) {
        ask(games.sara);
        games.wait(4);
        games.sara.sees<HotDuelStartPage>()->cancelMatch();
    });
    row("Sara has spent her gems", "rematch_request_declined", "match_destroyed", [=](TwoGames& games) {
        ask(games.sara);
        games.wait(4);
        games.recordOf(games.sara).change("gem", -games.recordOf(games.sara).amount("gem"));
        games.me.sees<DialogMessage>()->press(1);
    });
    row("the night is over", "rematch_request_declined", "no_tournament", [=](TwoGames& games) {
        ask(games.sara);
        games.wait(4);
        games.server->moveOn(std::chrono::hours(4));
        games.me.sees<DialogMessage>()->press(1);
    });
}

void DuelTest::bothKnowWhatBecomesOfRevenge()
{
    QFETCH(Trouble, steps);
    QFETCH(QString, saraReads);
    QFETCH(QString, iRead);
    TwoGames games;
    Duelist &me = games.me, &sara = games.sara;
    waitUntil(*games.server, 18); // when a golden night begins
    RealtimeGameTable table = me.table(0);
    table.id = 2;
    table.tournamentId = -1;
    for (Duelist* player : { &me, &sara }) {
        player->plays = false;
        HotDuelStartPage::show(player->game, std::make_shared<DuelTableChoice>(table));
    }
    QVERIFY(games.until([&] { return sara.match().state() != Match::Preparing; }, 10));
    sara.match().back();
    sara.sees<DialogMessage>()->press(0);
    QVERIFY(games.until([&] { return me.sees<HotDuelEndPage>() && sara.sees<HotDuelEndPage>(); }, 10));

    const int gems = games.recordOf(me).amount("gem");
    steps(games);
    const auto readBy = [](const Duelist& player) {
        const auto* box = player.sees<DialogMessage>();
        return box ? box->message : QString();
    };
    games.wait(8);
    QCOMPARE(readBy(sara), saraReads);
    QCOMPARE(readBy(me), iRead);
    const bool theyPlay = saraReads.isEmpty() && iRead.isEmpty();
    QCOMPARE(games.kept().sides.size(), theyPlay ? 2 : 0);
    QCOMPARE(games.recordOf(me).amount("gem"), gems - (theyPlay ? 30 : 0));
}

void DuelTest::aMessageReadsAsItWasSaid()
{
    TwoGames games;
    QVERIFY(games.begin(0));
    auto &mine = games.game.the<InGameDialogMessage>(), &hers = games.sara.game.the<InGameDialogMessage>();
    hers.show();
    hers.setProperty("tab", 1);
    hers.onClickMessage(2);
    games.wait(0.5);
    const QVariantMap first = mine.theirs();
    QCOMPARE(first["text"], "msg_group_2_3");
    hers.show();
    hers.setProperty("tab", 1);
    hers.onClickMessage(2);
    games.wait(0.5);
    QVERIFY(mine.theirs() != first); // said again, it is another word
    mine.show();
    mine.onClickMessage(0);
    games.wait(0.5);
    QCOMPARE(hers.theirs()["text"], "msg_group_1_1");
    emit games.game.the<RealtimeGameRequestHandler>().newMessageReceive(2, 0); // a server that doesn't tell the tab
    QCOMPARE(mine.theirs()["text"], "msg_group_1_2");
    games.wait(2.1);
    QVERIFY(hers.theirs().isEmpty() && hers.mine().isEmpty());
}

/** Our server lets such a bubble just burst. */
void DuelTest::aMissedTurnScattersItsBubble()
{
    for (const double toldAfter : { 4, 6 }) { // seconds; the rival's time is up after three, and that is shown for two
        Stage stage;
        Duelist me { stage.game };
        RealtimeGameTable table;
        table.roundTime = table.missedRoundLimit = 3;
        table.gameBoard.rules = { 1, 2, 3 };
        table.ruleModifiers = R"([{"type":"combo_bubble","position":[0],"score":[2,3]}])";
        me.match().show(
            std::make_shared<RealtimeUserGame>(me.game, std::make_shared<DuelTableChoice>(table), RealtimeMatchFound()));
        stage.pass(toldAfter);
        RealtimePlayRoundResponse miss;
        miss.ruleIndex = 0;
        miss.rivalMissedRoundCount = 1;
        miss.bubblePopResult = { 1, 2 };
        emit me.game.the<RealtimeGameRequestHandler>().rivalRoundPlayedReceive(miss);
        stage.pass(3);
        QCOMPARE(me.game.the<BoardModifiers>().property("theirs").toList().size(), 3);
    }
}

void DuelTest::aClockThatGoesWrongLengthensNoTurn()
{
    Stage stage;
    auto& turn = stage.game.the<TurnClock>();
    QSignalSpy timeUp(&turn, &TurnClock::timeUp);
    turn.init(10, 3);
    turn.startRound(true, -1, 2); // it would begin in three seconds
    stage.game.clock().sleep(10.1);
    stage.pass(0.1);
    QCOMPARE(timeUp.count(), 1);
}

QTEST_MAIN(DuelTest)
#include "duel_test.moc"
