#include "match_table.h"
#include "server/games/games.h"
#include "server/games/scripted_players.h"

#include <QFileInfo>
#include <QLoggingCategory>
#include <QRandomGenerator>
#include <QTest>

class MatchesTest : public QObject {
    Q_OBJECT

private slots:
    void initTestCase();
    void bothSidesReckonAlike();
    void nothingIsLostOrPaidTwice_data();
    void nothingIsLostOrPaidTwice();
};

/** All that is stored would wait for the disk. */
void MatchesTest::initTestCase()
{
    if (QFileInfo("/dev/shm").isWritable()) qputenv("TMPDIR", "/dev/shm");
    QLoggingCategory::setFilterRules("brisundal.*.info=false");
}

// ---- a match, as either side knows it: the dice, rolls and their price, both score sheets, the player's gems

static QString inWords(const QString& dice, int rolls, int price, const ScoreSheet& mine, const ScoreSheet& theirs, int gems)
{
    QString words
        = QStringLiteral("%1 after %2 rolls, the next for %3 of %4 gems").arg(dice).arg(rolls).arg(price).arg(gems);
    for (const ScoreSheet& sheet : { mine, theirs }) {
        words += QStringLiteral("; %1 points:").arg(sheet.total());
        for (int score : sheet.stored())
            words += ' ' + QString::number(score);
    }
    return words;
}

static QString seen(const Table& table)
{
    return inWords(table.dice().remove('!'), table.turn.rollCounter(), table.turn.rollPrice(), table.match.me()->sheet(),
        table.match.opponent()->sheet(), table.player.gem());
}

static QString kept(const Table& table)
{
    const OnlineGame game = table.stored();
    const int id = table.player.userID();
    const Round& round = game.side(id).round;
    const Stakes stakes = GameTerms::of(game.type).stakes;
    int price = 0;
    if (round.canExtraRoll() && !round.isExtraRollFree()) price = stakes.extraRollPrice;
    if (round.canReset()) price = stakes.restartRoundPrice;
    return inWords(round.diceString(), round.rollCount + (round.canRoll() ? 0 : round.extraRollCount), price, game.sheet(id),
        game.sheet(game.opponentOf(id).player), table.record().amount("gem"));
}

// ---- players who obey the rules, and nothing else

/** Holds what there is most of, or anything. False when there is nothing left to roll. */
static bool hold(Table& table, QRandomGenerator& random)
{
    QString faces = table.dice().remove('!');
    std::ranges::sort(faces);
    int held = 0;
    for (int i = 0; i < Round::diceCount; ++i) {
        const Dice& die = *table.turn.dice().at(i);
        const bool wanted = random.bounded(4) ? QString::number(die.value) == faces[2] : random.bounded(2);
        if (wanted != die.saved) table.turn.onClickSaveDice(i);
        held += wanted;
    }
    return held < Round::diceCount;
}

static void chooseAny(Table& table, QRandomGenerator& random)
{
    QList<RuleController*> open;
    for (RuleController* rule : table.match.board()->rules())
        if (rule->isSelectable()) open << rule;
    const bool greedy = random.bounded(2);
    RuleController* any = open[random.bounded(open.size())];
    (greedy ? *std::ranges::max_element(open, {}, &RuleController::preview) : any)->onClickRule();
}

/** Whole matches from either seat, with all help that gems can buy. */
void MatchesTest::bothSidesReckonAlike()
{
    Table table;
    table.hurry();
    table.record().change("gem", 1'000'000);
    table.game.the<UserData>().setGem(table.record().amount("gem"));
    QRandomGenerator random(1);
    int extraQuorvos = 0, bonuses = 0, wins = 0;

    for (int match = 0; match < qEnvironmentVariableIntValue("N"); ++match) {
        if (match % 2) { // somebody else has begun
            Games games(*table.server);
            OnlineGame game = games.begin(NormalGameType::Normal, ScriptedPlayer::any().id, table.player.userID());
            game.first.round.roll(0, random);
            games.play(game, game.first.player, random.bounded(13));
            QVERIFY(table.resume(game.id));
        } else {
            QVERIFY(table.find());
        }

        const auto isOver = [&] { return table.result() != nullptr; };
        while (table.passUntil([&] { return isOver() || table.turn.canRoll(); }) && !isOver()) {
            table.pass(0.1); // the opponent's move is shown first
            QCOMPARE(seen(table), kept(table));
            for (int rolls = random.bounded(1, 9); rolls > 0 || !table.turn.canHold(); --rolls) {
                if (table.turn.canHold() && !hold(table, random)) break;
                QVERIFY(table.roll());
                QCOMPARE(seen(table), kept(table));
            }
            chooseAny(table, random);
            table.turn.onClickPlay();
        }

        const MatchResult::End& end = table.result()->end;
        const ScoreSheet &mine = table.match.me()->sheet(), &theirs = table.match.opponent()->sheet();
        QCOMPARE(std::pair(end.score, end.opponentScore), std::pair(mine.total(), theirs.total()));
        QCOMPARE(table.player.gem(), table.record().amount("gem"));
        wins += end.result == MatchResult::Win;
        bonuses += mine.gainedBonus();
        for (int i = 0; i < 13; ++i)
            extraQuorvos += mine.hasExtraQuorvo(i);
    }
    qInfo("%d won, %d with the bonus, %d further fives of a kind", wins, bonuses, extraQuorvos);
    QVERIFY(wins && bonuses && extraQuorvos);
}

// ---- a bad line

void MatchesTest::nothingIsLostOrPaidTwice_data()
{
    struct Step {
        const char* name;
        Round before;
        const char* after; ///< rolls, extra rolls, resets and turns
        int gems;
    };
    const std::vector<int> dice { 1, 2, 2, 4, 6 };
    const Step steps[] = {
        { "roll", { dice, 1, 0, 0, 1, 1 }, "2 0 0 1", 50 },
        { "extra roll", { dice, 3, 0, 0, 1, 1 }, "3 1 0 1", 45 },
        { "reset", { dice, 3, 1, 0, 1, 1 }, "0 1 1 1", 40 },
        { "play", { dice, 3, 1, 0, 1, 1 }, "0 0 0 2", 50 },
        { "last play", { dice, 3, 1, 0, 1, 12 }, "", 53 },
    };
    QTest::addColumn<QString>("step");
    QTest::addColumn<QString>("cut");
    QTest::addColumn<Round>("before");
    QTest::addColumn<QString>("after");
    QTest::addColumn<int>("gems");
    for (const Step& step : steps)
        for (const char* cut :
            { "request lost", "reply lost", "reply late", "dice in the air", "server restarts", "game restarts" })
            QTest::addRow("%s, %s", step.name, cut) << step.name << cut << step.before << step.after << step.gems;
}

void MatchesTest::nothingIsLostOrPaidTwice()
{
    QFETCH(QString, step);
    QFETCH(QString, cut);
    QFETCH(Round, before);
    const bool isLast = step == "last play";
    Table table;
    const int id = table.player.userID();
    OnlineGame game = Games(*table.server).begin(NormalGameType::Normal, 51, id);
    game.first.scores[0] = 0;
    if (isLast) {
        std::ranges::fill(game.first.scores, 0);
        std::fill(game.second.scores.begin(), game.second.scores.end() - 1, 5);
    }
    game.second.round = before;
    table.store(game);
    QVERIFY(table.resume(game.id));
    const double later = table.game.clock().time() + 5;
    QVERIFY(table.passUntil([&] { return table.game.clock().time() > later; }));

    auto& line = table.game.the<RealtimeServerManager>();
    if (cut == "reply lost") table.server->situations.dropAfter = 1;
    if (cut == "reply late") table.server->situations.latency = 200;
    for (int taps = 0; taps < 2; ++taps) {
        if (step.contains("play")) table.choose(12);
        step.contains("play") ? table.turn.onClickPlay() : table.turn.onClickRoll();
    }
    if (cut == "request lost") line.killConnection();
    if (cut == "server restarts") table.startServer();
    if (cut == "dice in the air") {
        QVERIFY(table.passUntil([&] { return table.turn.isMoving(); }));
        line.killConnection();
    }
    if (cut == "game restarts") {
        table.signIn();
        QVERIFY(table.leave());
        if (!isLast) QVERIFY(table.resume(game.id));
    }

    if (isLast) {
        QVERIFY(cut == "game restarts" || table.passUntil([&] { return table.result(); }));
        QVERIFY(GameStore(table.server->store()).of(id).empty());
    } else {
        QVERIFY(table.passUntil([&] { return table.turn.canRoll(); }));
        table.pass(5);
        QCOMPARE(seen(table), kept(table));
        const Round round = table.stored().side(id).round;
        const QString after = QStringLiteral("%1 %2 %3 %4")
                                  .arg(round.rollCount)
                                  .arg(round.extraRollCount)
                                  .arg(round.resetRoundCount)
                                  .arg(round.roundIndex);
        QTEST(after, "after");
    }
    QTEST(table.record().amount("gem"), "gems");
    QTEST(table.player.gem(), "gems");
}

QTEST_GUILESS_MAIN(MatchesTest)
#include "matches_test.moc"
