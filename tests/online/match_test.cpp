#include "data/game_data.h"
#include "data/resource_holdings.h"
#include "data/user_game_data.h"
#include "engine/preferences.h"
#include "kit/route_manager.h"
#include "leaderboard/premier_league.h"
#include "link/home_data.h"
#include "link/service.h"
#include "link/user_request_handler.h"
#include "match/game_state_manager.h"
#include "match_table.h"
#include "online/game_actions.h"
#include "online/normal_user_game.h"
#include "online/online_game_limitation_info.h"
#include "online/online_requests.h"
#include "online/user_normal_games.h"
#include "purchases/shop.h"
#include "rewards/menu_currency_animation.h"
#include "server/core/player_record.h"
#include "server/features/online/games.h"
#include "support/message.h"

#include <QRandomGenerator>
#include <QTest>

class MatchTest : public QObject {
    Q_OBJECT

private slots:
    void fromTheFirstRollToTheRematch();
    void aHalfPlayedTurnIsGoneOnWith();
    void theFirstTurnIsGuided();
    void refusalsRestoreTheTurn_data();
    void refusalsRestoreTheTurn();
    void helpHasItsPrice();
    void aResetPricedZeroIsStillBought();
    void steadyTappingBuysNothing();
    void furtherFivesOfAKind();
    void theOpponentIsStillToBeFound();
    void movesReachWhoeverIsElsewhere();
    void repliesSayNoMoreThanTheyMust();
    void aTurnCanBePlayedByTheOlderCommands();
    void holdingsThatWereOnTheirWayDontBringTheLeaguesEntranceBack();
    void aBoosterAndOneGameMoreAreBothPaid();
    void whoCanNoLongerPayOnTheWayInIsLedToTheShop();
    void whoIsLedElsewhereOnTheWayInBuysNoGameLater();
    void ends_data();
    void ends();
};

/** Random but legal turns over a bad line: whatever the player does, both sides reckon alike. */
void MatchTest::fromTheFirstRollToTheRematch()
{
    Table table;
    QRandomGenerator random(7);
    const auto chance = [&](int of) { return random.bounded(of) == 0; };
    QVERIFY(table.find());
    const OnlineGame begun = table.stored();
    QCOMPARE(table.match.opponent()->card().name, table.server->record(begun.second.player).profile().get<QString>("name"));

    for (int played = 0; played < 13; ++played) {
        QVERIFY(table.ready());
        QCOMPARE(table.match.state(), Match::MyTurn);
        for (int rolls = random.bounded(1, 7); rolls > 0 || !table.turn.canHold(); --rolls) {
            for (int die = 1; die < 5; ++die)
                if (chance(2)) table.turn.onClickSaveDice(die);
            if (chance(8)) table.game.the<RealtimeServerManager>().killConnection();
            QVERIFY(table.roll());
        }
        int ruleIndex = random.bounded(13);
        while (!table.match.board()->rules().at(ruleIndex)->isSelectable())
            ruleIndex = (ruleIndex + 1) % 13;
        table.choose(ruleIndex);
        const int preview = table.match.board()->rules().at(ruleIndex)->preview();
        table.turn.onClickPlay();
        if (chance(8)) table.game.the<RealtimeServerManager>().killConnection();
        QVERIFY(table.passUntil([&] { return table.stored().lastPlayer == begun.second.player && !table.turn.isMoving(); }));

        const ScoreSheet sheet = table.stored().sheet(table.player.userID());
        QCOMPARE(table.match.me()->sheet().stored(), sheet.stored());
        QCOMPARE(table.match.board()->rules().at(ruleIndex)->score(), preview);
        QCOMPARE(table.player.gem(), table.record().amount("gem"));
    }

    const int mine = table.match.me()->sheet().total();
    QVERIFY(table.passUntil([&] { return table.result(); }));
    const MatchResult& result = *table.result();
    QCOMPARE(table.match.state(), Match::Finished);
    QCOMPARE(table.match.opponent()->sheet().total(), result.end.opponentScore);
    QCOMPARE(result.end.score, mine);
    const int lead = mine - result.end.opponentScore;
    QCOMPARE(result.result(), lead > 0 ? MatchResult::Win : lead < 0 ? MatchResult::Lose : MatchResult::Draw);
    QCOMPARE(table.player.gem(), table.record().amount("gem"));
    table.pass(1);
    QCOMPARE(result.score(), mine);

    QCOMPARE(result.button(), "rematch");
    table.server->situations.refused = { "NORMAL_Challenge=user_challenge_disabled" };
    table.result()->onClickCollect();
    QVERIFY(table.passUntil([&] { return table.closeMessage() == "user_challenge_disabled"; }));
    table.server->situations.refused.clear();
    table.result()->onClickCollect();
    QVERIFY(table.passUntil([&] { return table.match.state() == Match::Opening; }));
    QVERIFY(!table.result());
    QVERIFY(table.ready());
    QCOMPARE(table.stored().second.player, begun.second.player);
    QCOMPARE(table.match.me()->shownScore(), 0);
}

void MatchTest::aHalfPlayedTurnIsGoneOnWith()
{
    Table table;
    table.find();
    table.server->random().seed(1); // rolls no five of a kind, which would hold itself
    table.roll();
    table.turn.onClickSaveDice(1);
    table.turn.onClickSaveDice(4);
    table.roll();
    table.choose(12);
    const QString dice = table.dice();
    QVERIFY(dice.contains("!"));
    QVERIFY(table.leave());
    QCOMPARE(table.match.state(), Match::Preparing);

    table.server->situations.instantOpponents = false;
    QVERIFY(table.resume(table.stored().id));
    QCOMPARE(table.dice(), dice);
    QCOMPARE(table.turn.rollCounter(), 2);
    QCOMPARE(table.match.board()->selectedRule(), 12);
    QVERIFY(table.turn.canPlay());

    table.turn.onClickRoll(); // the player leaves before the answer comes
    QVERIFY(table.leave());
    QVERIFY(table.resume(table.stored().id));
    QCOMPARE(table.turn.rollCounter(), 3);
    QCOMPARE(table.match.board()->selectedRule(), -1);
    table.choose(12);
    table.turn.onClickPlay();
    QVERIFY(table.passUntil([&] { return table.match.state() == Match::OpponentTurn; }));
    QCOMPARE(table.dice(), "00000");
    QVERIFY(!table.turn.canRoll());
}

void MatchTest::theFirstTurnIsGuided()
{
    Table table;
    table.find();
    table.server->random().seed(1); // rolls no five of a kind, which would hold itself
    const auto guidance = [&] { return table.turn.guidance(); };
    table.pass(1.1);
    QCOMPARE(guidance(), PlayerController::GuideToRoll);
    table.roll();
    QCOMPARE(guidance(), PlayerController::GuideToDice);
    table.turn.onClickSaveDice(3);
    QCOMPARE(guidance(), PlayerController::GuideToRoll);
    table.roll();
    table.roll();
    QCOMPARE(guidance(), PlayerController::GuideToRules);
    table.choose(12);
    QCOMPARE(guidance(), PlayerController::GuideToPlay);
    table.turn.onClickPlay();
    QVERIFY(table.ready());
    table.pass(2);
    QCOMPARE(guidance(), PlayerController::NoGuidance);
}

void MatchTest::refusalsRestoreTheTurn_data()
{
    QTest::addColumn<QString>("command");
    QTest::addColumn<int>("rolls");
    QTest::newRow("first roll") << "RollDice" << 0;
    QTest::newRow("second roll") << "RollDice" << 1;
    QTest::newRow("extra roll") << "ExtraRollDice" << 3;
    QTest::newRow("reset") << "ResetRound" << 4;
    QTest::newRow("play") << "PlayRound" << 3;
}

void MatchTest::refusalsRestoreTheTurn()
{
    QFETCH(QString, command);
    QFETCH(int, rolls);
    Table table;
    table.find();
    for (int i = 0; i < rolls; ++i)
        table.roll();
    for (int die = 0; die < 5; ++die) // those of five of a kind hold themselves, which isn't remembered
        if (table.turn.dice().at(die)->saved) table.turn.onClickSaveDice(die);
    table.turn.onClickSaveDice(2);
    table.choose(0);
    const auto state = [&] {
        return table.dice()
            + QStringLiteral(" %1 rolls, %2 points, %3 gems, %4")
                  .arg(table.turn.rollCounter())
                  .arg(table.match.me()->sheet().total())
                  .arg(table.player.gem())
                  .arg(table.turn.rollOffer());
    };
    const QString before = state();
    const auto act = [&] {
        table.choose(0);
        command == "PlayRound" ? table.turn.onClickPlay() : table.turn.onClickRoll();
    };

    table.server->situations.refused = { command };
    act();
    QVERIFY(!table.turn.canRoll());
    QVERIFY(table.passUntil([&] { return table.closeMessage() == "move_refused"; }));
    QVERIFY(table.ready());
    QCOMPARE(state(), before);
    QCOMPARE(table.match.board()->rules().at(0)->isSelectable(), rolls > 0);

    table.server->situations.refused.clear();
    act();
    QVERIFY(table.ready());
    QVERIFY(state() != before);
}

void MatchTest::helpHasItsPrice()
{
    Table table;
    table.find();
    const auto rollThrice = [&] { return table.roll() && table.roll() && table.roll(); };
    const auto offer = [&] { return std::pair(table.turn.rollOffer(), table.turn.rollPrice()); };
    rollThrice();
    QCOMPARE(offer(), std::pair(PlayerController::ExtraRoll, 0));
    table.roll();
    QCOMPARE(table.player.gem(), 50);
    QCOMPARE(offer(), std::pair(PlayerController::ResetTurn, 10));
    table.roll();
    QCOMPARE(table.player.gem(), 40);
    QCOMPARE(table.dice(), "00000");
    rollThrice();
    QCOMPARE(offer(), std::pair(PlayerController::NoRoll, 0));
    table.choose(12);
    table.turn.onClickPlay();
    QVERIFY(table.passUntil([&] { return table.turn.canRoll(); }));

    auto* gems = table.game.the<UserResourceManager>().gem;
    gems->changeResource(-3); // a purchase was taken back
    QVERIFY(table.turn.isAffordable()); // the first rolls cost nothing
    gems->changeResource(40);

    rollThrice();
    QCOMPARE(offer(), std::pair(PlayerController::ExtraRoll, 5));
    const QString dice = table.dice();
    table.record().change("gem", -36); // on another device
    int shopVisits = 0;
    table.game.the<RouteManager>().add("Shop/InGame", [&](const QString&) { ++shopVisits; });
    table.roll();
    QVERIFY(table.passUntil([&] { return shopVisits == 1; }));
    QCOMPARE(table.dice(), dice);
    table.game.the<UserData>().setGem(4);
    QVERIFY(!table.turn.isAffordable());
    table.turn.onClickRoll();
    QCOMPARE(shopVisits, 2);
    QVERIFY(table.turn.canHold());
    table.leave();
    table.reports().events.clear();
    table.resume(table.stored().id);
    QVERIFY(table.reports().events.contains("Shop:NoDice:ExtraRoll:Normal"));

    table.record().change("gem", 1);
    table.game.the<UserData>().setGem(5);
    table.ready();
    table.roll();
    QCOMPARE(table.player.gem(), 0);
    QCOMPARE(table.record().amount("gem"), 0);
}

void MatchTest::aResetPricedZeroIsStillBought()
{
    Table table;
    table.find();
    table.match.showing<BaseUserGame>()->gameData.restartRoundPrice = 0;
    for (int rolls = 0; rolls < 5; ++rolls)
        QVERIFY(table.roll());
    QCOMPARE(table.reports().events.filter("ResetRound"),
        QStringList({ "Game:Normal:ResetRound:WithDice:Reached", "Game:Normal:ResetRound:WithDice:Used" }));
}

void MatchTest::steadyTappingBuysNothing()
{
    for (const double rhythm : { 0.3, 0.65 }) {
        Table table;
        table.find();
        for (int taps = 0; taps < 20; ++taps) {
            const double next = table.game.clock().time() + rhythm;
            table.turn.onClickRoll();
            QVERIFY(table.passUntil([&] { return table.turn.canHold() && table.game.clock().time() >= next; }));
            if (table.turn.dice().at(0)->saved) table.turn.onClickSaveDice(0); // five of a kind
        }
        QCOMPARE(table.turn.rollOffer(), PlayerController::ResetTurn);
        QCOMPARE(table.player.gem(), 50);
        table.pass(0.5);
        table.turn.onClickRoll(); // a calm player is too early …
        QVERIFY(table.turn.canHold());
        table.pass(0.8);
        table.roll(); // … and needn't wait long
        QCOMPARE(table.player.gem(), 40);
    }
}

void MatchTest::furtherFivesOfAKind()
{
    Table table;
    table.find();
    OnlineGame game = table.stored();
    OnlineGame::Side& side = game.side(table.player.userID());
    side.scores[11] = 50;
    game.opponentOf(table.player.userID());
    game.second.scores[0] = 0;
    side.round.dice = { 3, 3, 3, 3, 1 };
    side.round.rollCount = 1;
    table.store(game);
    table.leave();
    table.resume(game.id);
    table.turn.onClickSaveDice(0);

    table.server->situations.silent = true; // the test rolls
    table.turn.onClickRoll();
    table.reply("RollDice",
        "{'round': {'dice': [3, 3, 3, 3, 3], 'rollCount': 2, 'extraRollCount': 0, 'resetRoundCount': 0, "
        "'freeExtraRollCount': 0, 'roundIndex': 1}}");
    table.pass(0.15);
    QVERIFY(table.turn.dice().at(1)->rolling); // the answer was quicker than any dice
    table.pass(3);
    QCOMPARE(table.dice(), "3!3!3!3!3!");
    table.turn.onClickRoll();
    QCOMPARE(table.closeMessage(), "all_dice_selected");

    const RuleController& threes = *table.match.board()->rules().at(2);
    QCOMPARE(threes.preview(), -1); // only the tapped cell tells
    table.choose(2);
    QCOMPARE(threes.preview(), 15);
    QVERIFY(threes.previewExtraQuorvo());
    table.turn.onClickPlay();
    table.pass(3);
    QCOMPARE(threes.score(), 15);
    QVERIFY(threes.extraQuorvo());
    QCOMPARE(table.match.me()->shownScore(), 50 + 15 + 50);
    QCOMPARE(table.match.me()->leftSectionScore(), 15);
}

void MatchTest::theOpponentIsStillToBeFound()
{
    Table table;
    const int id = Games(*table.server).begin(NormalGameType::Normal, table.player.userID(), OnlineGame::nobody).id;
    QVERIFY(table.resume(id));
    QVERIFY(table.match.opponent()->isSearching());
    table.match.onClickedAvatar();
    QCOMPARE(table.closeMessage(), "searching_info");
    table.roll();
    table.choose(12);
    table.turn.onClickPlay();

    // Somebody joins and plays: that is shown, and then counted
    QVERIFY(table.passUntil([&] { return table.match.lastMove()->stage() == OpponentController::Showing; }));
    QVERIFY(!table.match.opponent()->isSearching());
    const int rule = table.match.lastMove()->ruleIndex();
    const RuleController& cell = *table.match.board()->rules().at(rule);
    QCOMPARE(cell.opponentScore(), -1);
    table.pass(6);
    QCOMPARE(cell.opponentScore(), table.stored().second.scores.at(rule));
    QCOMPARE(table.match.opponent()->shownScore(), table.stored().sheet(table.stored().second.player).total());

    table.server->situations.lost = { "RollDice" }; // which brings the same match again, but no news
    table.turn.onClickRoll();
    table.pass(Service::patience);
    QVERIFY(table.ready());
    table.closeMessage();
    table.pass(2);
    QCOMPARE(table.match.lastMove()->stage(), OpponentController::Hidden);
    QVERIFY(cell.opponentScore() >= 0);
}

void MatchTest::movesReachWhoeverIsElsewhere()
{
    Table table;
    table.find();
    const int first = table.stored().id;
    table.roll();
    table.choose(12);
    table.turn.onClickPlay();
    QVERIFY(table.find()); // another one
    QVERIFY(table.stored().id != first);
    const auto isWaiting = [&] {
        const auto& games = table.game.the<UserNormalGames>().games();
        return std::any_of(games.begin(), games.end(), [&](auto& game) { return game.id == first && game.isMyTurn(); });
    };
    QVERIFY(table.passUntil(isWaiting));
    QVERIFY(table.match.showing<BaseUserGame>()->id == table.stored().id);
}

void MatchTest::repliesSayNoMoreThanTheyMust()
{
    Table table;
    table.find();
    table.roll();
    table.server->situations.silent = true;
    table.choose(12);
    table.turn.onClickPlay();
    table.reply("PlayRound", "{'finished': false}");
    table.pass(2);
    QCOMPARE(table.match.state(), Match::OpponentTurn);

    OnlineGame game = table.stored();
    game.first.scores.assign(13, 5);
    game.second.scores.assign(13, 4);
    UserProfileData character;
    character.id = 12;
    table.match.show(std::make_shared<NormalUserGame>(
        table.game, *UserNormalGame::newFrom(table.game, game.recordFor(game.first.player)), character));
    table.pass(0.1);
    table.reply("NORMAL_FinishGame", "{'result': 'giveup', 'score': 65, 'opp_score': 52}");
    table.pass(6);
    QVERIFY(table.result());
    QCOMPARE(table.result()->result(), MatchResult::GiveUp);
    QVERIFY(table.game.the<Preferences>().has("T8_main_MatchFinished2"));
    QCOMPARE(table.reports().errors, QStringList());
}

void MatchTest::aTurnCanBePlayedByTheOlderCommands()
{
    Table table;
    table.find();
    OnlineGame open = table.stored();
    open.first.round = { .dice = { 1, 1, 2, 3, 4 }, .rollCount = 3 };
    table.store(open);
    table.record().change("gem", 100);
    const auto accepted = [&](const Outcome<Answer<>>& answer) {
        return table.passUntil([&] { return !answer.open(); }) && answer.value() && *answer.value();
    };

    QVERIFY(accepted(normalExtraRoll(table.game, open.id)));
    QVERIFY(accepted(normalRestartRound(table.game, open.id)));
    QCOMPARE(table.stored().first.round.resetRoundCount, 1);
    QVERIFY(accepted(normalSyncRoundData(table.game, open.id, {})));

    table.store(open);
    QVERIFY(accepted(normalRoundPlayed(table.game, open.id, 0, 2, "11234")));
    QCOMPARE(table.stored().first.scores[0], 2);

    table.game.the<GameActions>().rematch(open.second.player);
    QVERIFY(table.passUntil([&] { return table.stored().id != open.id; }));
    QVERIFY(table.passUntil([&] { return table.match.state() == Match::Opening; }));
    QCOMPARE(table.stored().second.player, open.second.player);
}

void MatchTest::holdingsThatWereOnTheirWayDontBringTheLeaguesEntranceBack()
{
    Table table;
    auto& league = table.game.the<PremierLeague>();
    table.game.the<TournamentsManager>().getTournamentsData();
    QVERIFY(table.passUntil([&] { return league.canJoin(); }));

    const int gems = table.player.gem();
    table.game.the<HomeData>().request();
    league.enter(league.getScoreBoosterById(11), 1);
    QVERIFY(table.find());
    QCOMPARE(table.record().amount("gem"), gems - 10);
    QCOMPARE(table.player.gem(), gems - 10);
    QCOMPARE(table.game.the<UserResourceManager>().ticket->amount(), table.record().amount("ticket"));
    QCOMPARE(table.reports().sinks.size(), 2);
}

void MatchTest::aBoosterAndOneGameMoreAreBothPaid()
{
    Table table;
    auto& league = table.game.the<PremierLeague>();
    table.game.the<TournamentsManager>().getTournamentsData();
    for (int game = 0; game < 5; ++game)
        QVERIFY(table.find() && table.leave());
    table.game.the<HomeData>().request();
    QVERIFY(table.passUntil([&] { return table.game.the<UserNormalGames>().gameCount() == 5; }));

    const auto enter = [&] {
        league.enter(league.getScoreBoosterById(11), 1);
        table.game.the<RouteManager>().open("Match/New");
        table.game.the<DialogManager>().opened<OnlineGameLimitationInfo>()->onClick();
    };
    table.game.the<UserData>().setGem(19);
    enter();
    QVERIFY(table.passUntil([&] { return table.closeMessage() == "no_gem_shop"; }));
    QCOMPARE(table.player.gem(), 19);

    table.game.the<UserData>().setGem(table.record().amount("gem"));
    enter();
    QVERIFY(table.passUntil([&] { return table.match.state() > Match::Opening; }));
    QCOMPARE(table.player.gem(), 30);
    QCOMPARE(table.record().amount("gem"), 30);
}

/** As if they had tapped a moment later. */
void MatchTest::whoCanNoLongerPayOnTheWayInIsLedToTheShop()
{
    Table table;
    auto& league = table.game.the<PremierLeague>();
    table.game.the<TournamentsManager>().getTournamentsData();
    QVERIFY(table.passUntil([&] { return league.canJoin(); }));

    league.enter(league.getScoreBoosterById(11), 1);
    table.game.the<RouteManager>().open("Match/New");
    table.game.the<Shop>(); // listens for who is short of gems
    table.game.the<UserData>().setGem(9); // the curtain is still closing
    auto& loading = table.game.the<Loading>();
    QVERIFY(table.passUntil([&] { return loading.sceneName() == "Menu"; }));
    loading.fadeOut();
    table.pass(0.1);
    QCOMPARE(table.closeMessage(), "no_gem_shop");
    QCOMPARE(table.player.gem(), 9);
    QCOMPARE(table.reports().sinks, QStringList());
}

void MatchTest::whoIsLedElsewhereOnTheWayInBuysNoGameLater()
{
    Table table;
    auto& loading = table.game.the<Loading>();
    table.game.the<UserRequestHandler>().getUserActiveGames();
    QVERIFY(table.passUntil([&] { return table.game.the<UserGameData>().isKnown(); }));
    table.game.the<RouteManager>().open("Match/New");
    loading.loadScene("Menu"); // the curtain is still closing
    QVERIFY(table.passUntil([&] { return loading.sceneName() == "Menu"; }));

    loading.loadScene(GameStateManager::sceneName); // as an address does
    table.pass(5);
    QCOMPARE(loading.sceneName(), "Menu");
    QVERIFY(GameStore(table.server->store()).of(table.player.userID()).empty());
}

void MatchTest::ends_data()
{
    QTest::addColumn<QString>("way");
    QTest::addColumn<MatchResult::Result>("result");
    QTest::addColumn<int>("score");
    QTest::addColumn<int>("gems");
    QTest::newRow("won") << "won" << MatchResult::Win << 65 << 53;
    QTest::newRow("too late") << "too late" << MatchResult::Lose << 0 << 50;
    QTest::newRow("opponent too late") << "opponent too late" << MatchResult::Win << 5 << 53;
}

/** Matches that were decided while the player was away. */
void MatchTest::ends()
{
    QFETCH(QString, way);
    Table table;
    table.find();
    table.leave();
    OnlineGame game = table.stored();
    if (way == "won") {
        game.first.scores.assign(13, 5);
        game.second.scores.assign(13, 4);
    } else {
        game.lastPlayed -= 3 * 86400 * qint64(1000);
        if (way == "opponent too late") game.first.scores[0] = 5;
    }
    table.store(game);

    QVERIFY(table.resume(game.id));
    QCOMPARE(table.match.state(), Match::Finished);
    QVERIFY(!table.turn.canRoll());
    const auto& input = table.game.the<InputBlocker>();
    QVERIFY(table.passUntil([&] { return table.result() || !input.blocked(); }));
    QVERIFY(table.result()); // nobody could leave before it
    QTEST(table.result()->result(), "result");
    QTEST(table.result()->end.score, "score");
    QTEST(table.player.gem(), "gems");
    QTEST(table.record().amount("gem"), "gems");

    table.result()->close(); // in the menu the counters rise
    QVERIFY(table.passUntil([&] { return table.game.the<Loading>().sceneName() == "Menu"; }));
    table.pass(0.1);
    QCOMPARE(table.game.the<MenuCurrencyAnimation>().underway()["gem"].toInt(), table.player.gem() - 50);
}

QTEST_GUILESS_MAIN(MatchTest)
#include "match_test.moc"
