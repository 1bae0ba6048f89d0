#include "data/user_data.h"
#include "deckgrid/deck_grid_board_controller.h"
#include "deckgrid/deck_grid_game_manager.h"
#include "deckgrid/deck_grid_request_handler.h"
#include "deckgrid/install_deckgrid.h"
#include "deckgrid/revive_dialog.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "link/analytics.h"
#include "link/user_request_handler.h"
#include "match/install_match.h"
#include "match/match.h"
#include "match/match_result.h"
#include "server/hubs/tournaments/tournament_field.h"
#include "solo/physical_tournament_result.h"
#include "solo/score_threshold_controller.h"
#include "stacked_deck.h"
#include "support/online_stage.h"
#include "tournaments/install_tournaments.h"

#include <QTest>

struct DeckReports : AnalyticsService {
    void design(const QString& event, std::optional<double>) override { events << event; }

    QStringList events;
};

/** A player who has signed in and sits at the card table, in the theatre or in a free game. */
struct CardTable : OnlineStage {
    CardTable(bool isFree, quint32 seed = 1)
    {
        game.the<Loading>().addScene("Menu", "Menu/MenuScene");
        game.keep<AnalyticsService>(std::make_unique<DeckReports>());
        game.the<AudioManager>().setAudioToMute(true);
        installMatch(game);
        installTournaments(game);
        installDeckgrid(game);
        signIn();
        server->random().seed(seed);
        if (!isFree) tournamentId = TournamentSchedule(*server).visible(GameKind::DeckGrid)->id;
        game.the<DeckGridGameManager>().enter(tournamentId);
    }

    /** Waits fly by. */
    bool soon(const std::function<bool()>& holds)
    {
        return passUntil([&] {
            game.clock().timeScale = 20; // dialogs set it back
            return holds();
        });
    }
    bool hasEnded() { return result() || dialog<MatchResult>(); }
    bool ready()
    {
        return soon([this] {
            return ((turn.canRoll() || turn.canHold()) && !turn.isRollPaused()) || revive.isOpen() || hasEnded();
        });
    }
    /** Asks for the game anew. */
    bool reload()
    {
        const Sheet* before = &match.me()->sheet();
        game.the<DeckGridGameManager>().refresh(tournamentId);
        return soon([&] { return &match.me()->sheet() != before; }) && ready();
    }
    bool play(int card)
    {
        match.board()->rules().at(card)->onClickRule();
        if (!turn.canPlay()) return false;
        turn.onClickPlay();
        return ready();
    }
    void holdGems(int gems)
    {
        record().change("gem", gems - record().amount("gem"));
        game.the<UserResourceManager>().gem->tryAddAmount(gems - player.gem());
    }

    PlayerRecord record() const { return { *server, player.userID() }; }
    const DeckSheet& sheet() const { return static_cast<const DeckSheet&>(match.me()->sheet()); }
    template <class T> T* dialog() { return game.the<DialogManager>().opened<T>(); }
    PhysicalTournamentResult* result() { return dialog<PhysicalTournamentResult>(); }
    QStringList& events() { return static_cast<DeckReports&>(game.the<AnalyticsService>()).events; }

    std::optional<int> tournamentId;
    const UserData& player = game.the<UserData>();
    Match& match = game.the<Match>();
    PlayerController& turn = *match.turn();
    ReviveDialog& revive = game.the<ReviveDialog>();
};

class DeckGridTest : public QObject {
    Q_OBJECT

private slots:
    void randomGamesAgree_data();
    void randomGamesAgree();
    void aFreeGameNamesItsNextRival();
    void aReviveIsPaidOnce();
    void whoOwesGemsHasTheFreeRevive();
    void aZeroWithoutARevive();
    void ends_data();
    void ends();
    void theServerTakesOnlyWhatTheRulesAllow();
    void theCommandsThatNoScreenSendsAreAnswered();
};

void DeckGridTest::randomGamesAgree_data()
{
    QTest::addColumn<int>("seed");
    for (int seed = 1; seed <= 6; ++seed)
        QTest::addRow("%d", seed) << seed;
}

/** Every third is a free game. */
void DeckGridTest::randomGamesAgree()
{
    QFETCH(int, seed);
    CardTable table(seed % 3 == 0, quint32(seed));
    QRandomGenerator random(quint32(100 + seed));
    QVERIFY(table.ready());
    table.holdGems(1000);

    while (!table.hasEnded()) {
        if (random.bounded(8) == 0) QVERIFY(table.reload());
        const DeckGame kept = keptDeckGame(table.record());
        QCOMPARE(table.sheet().cells(), kept.side.cells);
        QCOMPARE(ruleModifiersToString(table.sheet().combos()), ruleModifiersToString(kept.side.combos));
        QCOMPARE(table.player.gem(), table.record().amount("gem"));
        if (!kept.isFree())
            QVERIFY(
                table.soon([&] { return table.match.opponent()->shownScore() == kept.sheetOf(kept.rivals[0]).total(); }));
        if (table.revive.isOpen()) {
            table.revive.onClickContinue();
            QVERIFY(table.ready());
            continue;
        }

        for (int rolls = random.bounded(1, 6); (rolls > 0 || !table.turn.canHold()) && table.turn.canRoll(); --rolls) {
            table.turn.onClickSaveDice(random.bounded(1, 5));
            table.turn.onClickRoll();
            QVERIFY(table.ready());
        }
        const std::vector<int> dice = keptDeckGame(table.record()).round.dice;
        std::vector<int> tops;
        for (const Deck* deck : table.game.the<DeckGridBoardController>().decks())
            if (const int top = deck->property("topCard").toInt(); top >= 0) tops.push_back(top);
        std::shuffle(tops.begin(), tops.end(), random);
        std::ranges::stable_partition(tops, [&](int card) { return table.sheet().score(card, dice).stored > 0; });
        QVERIFY(table.play(tops.front()));
    }
    QCOMPARE(
        table.result() ? table.result()->end.finalScore : table.dialog<MatchResult>()->end.score, table.sheet().total());
    QCOMPARE(table.player.gem(), table.record().amount("gem"));
    QVERIFY(table.record().load<DeckGames>().games.empty());
}

void DeckGridTest::aFreeGameNamesItsNextRival()
{
    CardTable table(true);
    QVERIFY(table.ready());
    stackTheDeck(table.record(), [](DeckGame& game) {
        layAStraight(game);
        game.rivals = { { .player = 101, .cells = { { -1, -1, 1 } } }, { .player = 102, .cells = { { -1, -1, 30 } } } };
    });
    QVERIFY(table.reload());
    QCOMPARE(table.match.opponent()->shownScore(), 220); // the board's target
    QVERIFY(table.play(2)); // two points
    QVERIFY(table.soon([&] { return table.match.opponent()->profile().id == 102; }));
    QCOMPARE(table.match.opponent()->shownScore(), 30);
}

void DeckGridTest::aReviveIsPaidOnce()
{
    CardTable table(false);
    QVERIFY(table.ready());
    stackTheDeck(table.record(), [](DeckGame& game) {
        layAStraight(game);
        game.reviveCount = 1;
    });
    QVERIFY(table.reload() && table.play(2));
    QCOMPARE(table.revive.property("revivesLeft"), 3);

    table.holdGems(9);
    table.revive.onClickContinue();
    QCOMPARE(table.dialog<DialogMessage>()->message, "no_gem");
    QVERIFY(table.revive.isOpen());

    table.holdGems(25);
    table.revive.onClickContinue();
    table.revive.onClickContinue();
    QVERIFY(table.ready() && table.turn.canRoll());
    QCOMPARE(table.player.gem(), 15);
    QCOMPARE(table.record().amount("gem"), 15);
    QCOMPARE(table.events().count("Tournament:Solitaire:RevivePopUp:ReviveTurnIndex"), 1);
}

void DeckGridTest::whoOwesGemsHasTheFreeRevive()
{
    CardTable table(false);
    QVERIFY(table.ready());
    stackTheDeck(table.record(), layAStraight);
    QVERIFY(table.reload() && table.play(2));
    table.game.the<UserData>().setGem(-3);
    table.revive.onClickContinue();
    QVERIFY(!table.revive.isOpen());
}

/** The server ends such a game. Should one come all the same, there is still the way out. */
void DeckGridTest::aZeroWithoutARevive()
{
    for (const bool isPlayedNow : { true, false }) {
        CardTable table(false);
        QVERIFY(table.ready());
        stackTheDeck(table.record(), [&](DeckGame& game) {
            layAStraight(game);
            game.reviveCount = 4;
            if (!isPlayedNow) game.side.cells[0][2] = 0;
        });
        QVERIFY(table.reload());
        if (isPlayedNow) {
            QVERIFY(table.play(2));
        } else {
            table.revive.onClickContinue();
            QVERIFY(table.revive.isOpen());
            table.revive.onClickExit();
            QVERIFY(table.ready());
        }
        QVERIFY(table.result() && !table.result()->gaveUp());
    }
}

void DeckGridTest::ends_data()
{
    QTest::addColumn<bool>("isFree");
    QTest::addColumn<bool>("surrenders");
    QTest::addColumn<int>("gems");
    QTest::newRow("the last card") << false << false << 10;
    QTest::newRow("given up") << false << true << 0;
    QTest::newRow("free, the last card") << true << false << 2;
    QTest::newRow("free, given up") << true << true << 0;
}

void DeckGridTest::ends()
{
    QFETCH(bool, isFree);
    QFETCH(bool, surrenders);
    QFETCH(int, gems);
    CardTable table(isFree);
    QVERIFY(table.ready());
    table.holdGems(0);
    stackTheDeck(table.record(), [](DeckGame& game) {
        layAStraight(game);
        game.side.cells.assign(game.side.cells.size(), { 20, 20, 20 });
        game.side.cells[0][0] = -1;
    });
    QVERIFY(table.reload());
    if (surrenders) {
        emit table.game.the<ScoreThresholdController>().surrendered();
        QVERIFY(table.soon([&] { return table.hasEnded(); }));
    } else {
        QVERIFY(table.play(0));
        QVERIFY(table.events().contains("Tournament:Solitaire:DeckCompleted:CompletedDeck_1"));
    }

    QCOMPARE(table.player.gem(), gems);
    QCOMPARE(table.record().amount("gem"), gems);
    if (isFree) {
        QCOMPARE(table.dialog<MatchResult>()->result(), surrenders ? MatchResult::GiveUp : MatchResult::Win);
    } else {
        QCOMPARE(table.result()->gaveUp(), surrenders);
        const TournamentField field(*table.server, *TournamentSchedule(*table.server).find(*table.tournamentId));
        QCOMPARE(field.scoreOf(table.player.userID()), table.sheet().total());
    }
}

void DeckGridTest::theServerTakesOnlyWhatTheRulesAllow()
{
    CardTable table(false);
    QVERIFY(table.ready());
    stackTheDeck(table.record(), layAStraight);
    const auto errorOf = [&](const QString& name, ServerObjectMap keys) {
        const Command<> command { {
            .handler = "DeckGridGameHandler",
            .name = name,
            .underHandler = true,
            .test = ErrorTest::ErrorPresent,
            .otherwise = Unexpected::Tell,
        } };
        const auto answer = ask(table.game, command, keys.put("user_game_id", keptDeckGame(table.record()).id));
        return table.passUntil([&] { return !answer.open(); }) ? answer.value()->error : "no answer";
    };
    const auto card = [](int deck, int index, int score) {
        return ServerObjectMap().put("deck_index", deck).put("index", index).put("score", score);
    };
    QCOMPARE(errorOf("PlayRound", card(0, 0, 40)), "no_such_play"); // it lies under others
    QCOMPARE(errorOf("PlayRound", card(6, 2, 0)), "no_such_play");
    QCOMPARE(errorOf("PlayRound", card(1, 2, 8)), "wrong_score");
    QCOMPARE(errorOf("DECK_Revive", {}), "no_such_revive");
    QCOMPARE(errorOf("PlayRound", card(0, 2, 0)), "");
    QCOMPARE(errorOf("RollDice", ServerObjectMap().put("held_dice_mask", 0)), "no_such_roll");
}

void DeckGridTest::theCommandsThatNoScreenSendsAreAnswered()
{
    CardTable table(false);
    QVERIFY(table.ready());
    table.holdGems(100);
    stackTheDeck(table.record(), [](DeckGame& game) {
        layAStraight(game);
        game.round.rollCount = Round::maxRollCount;
    });
    DeckGridRequestHandler requests(table.game);
    const auto answerTo = [&](const auto& asked) {
        table.passUntil([&] { return !asked.open(); });
        return asked.value().value();
    };
    QCOMPARE(answerTo(requests.syncRoundData({}))->roundData.lastRoll, "23456");
    QVERIFY(answerTo(requests.extraRoll(table.tournamentId)));
    QVERIFY(answerTo(requests.restartRound(table.tournamentId)));
    stackTheDeck(table.record(), layAStraight);
    QVERIFY(answerTo(requests.roundPlayed({ 0, 2, 0, 0 }, "23456"))->zeroPlayed);
}

QTEST_MAIN(DeckGridTest)
#include "deck_grid_test.moc"
