#include "match_table.h"
#include "online/normal_games.h"
#include "online/normal_user_game.h"
#include "server/core/scripted_players.h"
#include "server/features/online/games.h"

#include <QFileInfo>
#include <QLoggingCategory>
#include <QRandomGenerator>
#include <QSignalSpy>
#include <QTest>

class MatchesTest : public QObject {
    Q_OBJECT

private slots:
    void initTestCase();
    void bothSidesReckonAlike();
    void wholeMatches();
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

static QString inWords(const QString& dice, int rolls, int price, int gems, const Sheet& mine, const Sheet& theirs)
{
    QString words
        = QStringLiteral("%1 after %2 rolls, the next for %3 of %4 gems").arg(dice).arg(rolls).arg(price).arg(gems);
    for (const Sheet* sheet : { &mine, &theirs }) {
        words += QStringLiteral("; %1 points:").arg(sheet->total());
        for (int score : sheet->stored())
            words += ' ' + QString::number(score);
    }
    return words;
}

static QString facesOf(const PlayerController& turn)
{
    QString faces;
    for (const Dice* die : turn.dice())
        faces += QString::number(die->value);
    return faces;
}

static QString seen(const PlayerController& turn, int gems, const Sheet& mine, const Sheet& theirs)
{
    return inWords(facesOf(turn), turn.rollCounter(), turn.rollPrice(), gems, mine, theirs);
}

static QString seen(const Table& table)
{
    return seen(table.turn, table.player.gem(), table.match.me()->sheet(), table.match.opponent()->sheet());
}

static QString kept(const OnlineGame& game, int player, int gems)
{
    const Round& round = game.side(player).round;
    const Stakes stakes = GameTerms::of(game.type).stakes;
    int price = 0;
    if (round.canExtraRoll() && !round.isExtraRollFree()) price = stakes.extraRollPrice;
    if (round.canReset()) price = stakes.restartRoundPrice;
    const int rolls = round.rollCount + (round.canRoll() ? 0 : round.extraRollCount);
    return inWords(round.diceString(), rolls, price, gems, game.sheet(player), game.sheet(game.opponentOf(player).player));
}

static QString kept(const Table& table)
{
    return kept(table.stored(), table.player.userID(), table.record().amount("gem"));
}

// ---- a player who obeys the rules, and nothing else

/** Holds what there is most of, or anything. False when there is nothing left to roll. */
static bool hold(PlayerController& turn, QRandomGenerator& random)
{
    QString faces = facesOf(turn);
    std::ranges::sort(faces);
    int held = 0;
    for (int i = 0; i < Round::diceCount; ++i) {
        const Dice& die = *turn.dice().at(i);
        const bool wanted = random.bounded(4) ? QString::number(die.value) == faces[2] : random.bounded(2);
        if (wanted != die.saved) turn.onClickSaveDice(i);
        held += wanted;
    }
    return held < Round::diceCount;
}

/** Takes a whole turn, with all help that gems can buy. */
static void playTurn(Table& table, PlayerController& turn, const Board& board, QRandomGenerator& random)
{
    for (int rolls = random.bounded(1, 9); rolls > 0 || !turn.canHold(); --rolls) {
        if (turn.canHold() && !hold(turn, random)) break;
        turn.onClickRoll();
        if (!table.passUntil([&] { return (turn.canRoll() || turn.canHold()) && !turn.isRollPaused(); }))
            qFatal("The dice don't land");
    }
    QList<RuleController*> open;
    for (RuleController* rule : board.rules())
        if (rule->isSelectable()) open << rule;
    const auto gain = [&](RuleController* rule) {
        rule->onClickRule();
        return rule->preview() * (rule->ruleIndex() < 6 ? 5 : 1);
    };
    const bool isGreedy = random.bounded(4);
    (isGreedy ? *std::ranges::max_element(open, {}, gain) : open[random.bounded(open.size())])->onClickRule();
}

// ---- without a line

/** A match whose two sides sit at one table: what the player does reaches the server's game at once. */
struct OpenGame : NormalUserGame {
    OpenGame(Game& game, OnlineGame& kept, int player, int& gems, QRandomGenerator& random)
        : NormalUserGame(game, *UserNormalGame::newFrom(game, kept.recordFor(player)), {})
        , kept(kept)
        , player(player)
        , gems(gems)
        , random(random)
    {
    }

    Round& round() { return kept.side(player).round; }
    Stakes stakes() const { return GameTerms::of(kept.type).stakes; }
    void pay(int price) { the<UserData>().setGem(the<UserData>().gem() - price); }
    void answer()
    {
        currentRound = *read<Round>(write(round()));
        emit roundReceived();
    }

    void rollDice(int heldDice) override
    {
        round().roll(heldDice, random);
        answer();
    }
    void extraRollDice(int heldDice, int price) override
    {
        pay(price);
        if (!round().isExtraRollFree()) gems -= stakes().extraRollPrice;
        round().extraRoll(heldDice, random);
        answer();
    }
    void resetRound(int price) override
    {
        pay(price);
        gems -= stakes().restartRoundPrice;
        round().reset();
        answer();
    }
    void playRound(int ruleIndex, const RuleScore& score) override
    {
        QCOMPARE(score.sent, kept.sheet(player).score(ruleIndex, round().dice).sent);
        kept.play(player, ruleIndex, kept.lastPlayed);
    }

    OnlineGame& kept;
    const int player;
    int& gems;
    QRandomGenerator& random;
};

void MatchesTest::bothSidesReckonAlike()
{
    Table table;
    table.hurry();
    Game& game = table.game;
    QRandomGenerator random(1);
    MatchPlayer me(game);
    Board board;
    PlayerController turn(game, me, board, nullptr);
    const int id = table.player.userID(), opponent = ScriptedPlayer::any(table.server->random()).id;
    int gems = 1'000'000, extraQuorvos = 0, bonuses = 0;
    game.the<UserData>().setGem(gems);

    for (int match = 0; match < 1000; ++match) {
        OnlineGame online(NormalGameType::Normal, match % 2 ? id : opponent, match % 2 ? opponent : id, table.server->now());
        while (!online.isFinished()) {
            if (online.isOnTurn(opponent)) {
                int ruleIndex = random.bounded(13);
                while (!online.sheet(opponent).canPlay(ruleIndex))
                    ruleIndex = (ruleIndex + 1) % 13;
                online.side(opponent).round.roll(0, random);
                online.play(opponent, ruleIndex, online.lastPlayed);
                continue;
            }
            OpenGame open(game, online, id, gems, random);
            const ScoreSheet theirs = online.sheet(opponent);
            board.init(open.playerSheet->board());
            me.init(table.player.profile(), open.playerSheet);
            turn.init(open);
            turn.begin();
            QCOMPARE(seen(turn, table.player.gem(), me.sheet(), theirs), kept(online, id, gems));
            playTurn(table, turn, board, random);
            QCOMPARE(seen(turn, table.player.gem(), me.sheet(), theirs), kept(online, id, gems));
            turn.onClickPlay();
            QCOMPARE(me.sheet().stored(), online.sheet(id).stored());
        }
        bonuses += me.sheet().gainedBonus();
        for (int rule = 0; rule < 13; ++rule)
            extraQuorvos += me.sheet().hasExtraQuorvo(rule);
    }
    QVERIFY(bonuses && extraQuorvos);
}

// ---- over a real line

/** Whole matches from either seat, from the way in to the reward. */
void MatchesTest::wholeMatches()
{
    Table table;
    table.hurry();
    table.record().change("gem", 10'000);
    table.game.the<UserData>().setGem(table.record().amount("gem"));
    QRandomGenerator random(1);

    for (int match = 0; match < 40; ++match) {
        if (match % 2) { // somebody else has begun
            Games games(*table.server);
            OnlineGame game
                = games.begin(NormalGameType::Normal, ScriptedPlayer::any(table.server->random()).id, table.player.userID());
            game.first.round.roll(0, random);
            games.play(game, game.first.player, random.bounded(13));
            QVERIFY(table.resume(game.id));
        } else {
            QVERIFY(table.find());
        }

        const auto isOver = [&] { return table.result() != nullptr; };
        while (table.passUntil([&] { return isOver() || table.turn.canRoll(); }) && !isOver()) {
            table.pass(0.2); // the opponent's move is shown first
            QCOMPARE(seen(table), kept(table));
            playTurn(table, table.turn, *table.match.board(), random);
            QCOMPARE(seen(table), kept(table));
            table.turn.onClickPlay();
        }
        QVERIFY(isOver());
        const MatchResult::End& end = table.result()->end;
        QCOMPARE(end.score, table.match.me()->sheet().total());
        QCOMPARE(end.opponentScore, table.match.opponent()->sheet().total());
        QCOMPARE(table.player.gem(), table.record().amount("gem"));
    }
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
        for (const char* cut : { "request lost", "reply lost", "reply late", "dice in the air", "server restarts",
                 "game restarts", "no reply", "garbled" })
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
    const Clock& clock = table.game.clock();
    const auto playOn = [&] { return table.passUntil([&, later = clock.time() + 5] { return clock.time() > later; }); };
    QVERIFY(playOn());

    auto& line = table.game.the<RealtimeServerManager>();
    QSignalSpy breaks(&line, &RealtimeServerManager::connectionRetry);
    if (cut == "reply lost") table.server->situations.dropAfter = 1;
    if (cut == "reply late") table.server->situations.latency = 200;
    const QStringList commands { "RollDice", "ExtraRollDice", "ResetRound", "PlayRound" };
    const bool isUnanswered = cut == "no reply" || cut == "garbled";
    if (isUnanswered) (cut == "garbled" ? table.server->situations.garbled : table.server->situations.lost) = commands;
    if (step == "play") table.turn.onClickSaveDice(0);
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
    const bool isOvertaken = step == "play" && cut == "no reply"; // by the opponent's move, which tells how things stand
    if (isUnanswered && !isOvertaken && !isLast) QVERIFY(table.passUntil([&] { return !table.closeMessage().isEmpty(); }));

    if (isLast) {
        QVERIFY(cut == "game restarts" || table.passUntil([&] { return table.result(); }));
        if (table.result()) QCOMPARE(table.result()->result(), MatchResult::Win);
        QVERIFY(GameStore(table.server->store()).of(id).empty());
    } else {
        QVERIFY(table.passUntil([&] { return table.turn.canRoll(); }));
        QVERIFY(playOn());
        QCOMPARE(seen(table), kept(table));
        const Round round = table.stored().side(id).round;
        const QString after = QStringLiteral("%1 %2 %3 %4")
                                  .arg(round.rollCount)
                                  .arg(round.extraRollCount)
                                  .arg(round.resetRoundCount)
                                  .arg(round.roundIndex);
        QTEST(after, "after");
        if (step == "play") { // what was held belongs to the turn before
            table.server->situations.lost = table.server->situations.garbled = {};
            QVERIFY(table.roll() && table.leave() && table.resume(game.id));
            QVERIFY(!table.turn.dice().at(0)->saved || isFiveOfAKind(table.stored().side(id).round.dice));
        }
    }
    QCOMPARE(breaks.isEmpty(), cut == "reply late" || cut == "game restarts" || isUnanswered);
    QTEST(table.record().amount("gem"), "gems");
    QTEST(table.player.gem(), "gems");
}

QTEST_GUILESS_MAIN(MatchesTest)
#include "matches_test.moc"
