#include "../levels/level_steps.h"
#include "data/database.h"
#include "data/resource_holdings.h"
#include "data/resource_manager.h"
#include "kit/dialog_manager.h"
#include "menu/menu_banners_controller.h"
#include "rewards/dialog_show_reward.h"
#include "support/fault_table.h"
#include "support/least_replies.h"
#include "tournaments/tournament_games.h"
#include "tournaments/tournaments_manager.h"
#include "tournaments/tournaments_page_controller.h"

#include <QQuickItem>

static QVariant ofTheWorld(Walk& walk, const char* property)
{
    return walk.found("diceWorld").property("world").value<QObject*>()->property(property);
}

WALK(theWorldsFirstMasterIsBeatenAndTheGiftOpensTheNextSeason)
{
    standOnCourse(walk, "dice_world", 3);
    walk.the<Preferences>().remove("dice_world_introduced");
    walk.tap("newGame");
    walk.tap("playGame > DiceWorld");
    walk.see("playLevel");
    walk.picture("introduced");
    walk.tap("playLevel");
    walk.see("opening");
    walk.picture("opening");
    walk.tap("back");
    decideLevel(walk, "dice_world", true);
    constexpr int hair = 28; // of an avatar
    walk.server().situations.damage = [](const QString& name, ServerObjectMap message) {
        if (name != "RoundPlayedTournament") return message;
        return message.put("new_rewards", message.get<ServerObjectMap>("new_rewards").put("avatar", hair));
    };
    finishLevel(walk, "playLevel");
    QVERIFY(walk.the<UserResourceManager>().avatar->hasCollectable(hair));
    const int gems = walk.record().amount("gem");
    walk.tap("collect");
    walk.tap("openGift");
    walk.see("next");
    QVERIFY(walk.the<DialogManager>().opened<DialogShowReward>()->master);
    walk.tap("next");
    walk.tap("ok");
    walk.see("playLevel");
    walk.picture("second season");
    QCOMPARE(ofTheWorld(walk, "shown"), 1);
    QCOMPARE(walk.the<UserResourceManager>().gem->amount(), gems + 30);
    QCOMPARE(walk.record().amount("gem"), gems + 30);
    QVERIFY(walk.record().has("diceMaster", 19));
    QVERIFY(!walk.the<Preferences>().has("EndMatch"));

    DialogShowReward::show(walk.game(), { walk.the<Database>().get<ResourceManager>().newChange("gem", 5).value() },
        ResourceSource::Shop, "gems");
    walk.tap("ok");
    walk.drag("seasons", { -500, 0 });
    walk.until([&] { return ofTheWorld(walk, "shown") == 2; });
    QCOMPARE(ofTheWorld(walk, "season"), 1);
    walk.picture("locked");
    walk.tap("album");
    walk.picture("album");
}

WALK(aWorldLevelWithAllModifiersAgreesWithTheServerAcrossARestart)
{
    standOnCourse(walk, "dice_world", 24, 0, Language::Arabic);
    enterFromTheEvents(walk, "DiceWorld");
    walk.see("playLevel");
    walk.picture("map");
    walk.tap("playLevel");
    walk.until([&] { return walk.the<Match>().state() == Match::MyTurn; });
    QVERIFY(walk.sees("roll")); // also while the opening leaves
    walk.tap("ice9");
    walk.see("frozen_box");
    walk.picture("frozen");
    for (int cell : { 0, 3, 4, 12, 10 }) { // a bubble, then ice and what lay under it
        rollInLevel(walk);
        if (cell == 4) {
            const QList<int> dice = diceOnTheTable(walk);
            walk.restart();
            walk.clearTheWay();
            walk.tap("master_23");
            walk.see("last move");
            walk.gone("last move");
            walk.pass(1);
            QCOMPARE(diceOnTheTable(walk), dice);
            walk.picture("resumed");
        }
        const Match& match = walk.the<Match>();
        const ServerLevelGame kept = walk.record().load<CourseStanding>("dice_world").game.value();
        for (const auto& [shown, side] : { std::pair(match.me(), kept.side), std::pair(match.opponent(), kept.master) }) {
            QCOMPARE(shown->sheet().stored(), side.scores);
            QCOMPARE(ruleModifiersToString(static_cast<const ModifiedSheet&>(shown->sheet()).modifiers()),
                ruleModifiersToString(side.modifiers));
        }
        walk.tap("rule" + QString::number(cell));
        walk.tap("play");
    }
}

WALK(aLevelAndItsRematchArePaidInGems)
{
    standOnCourse(walk, "dice_world", 5);
    walk.give("diceWorldTicket", -walk.record().amount("diceWorldTicket"));
    openCourse(walk, "DiceWorld");
    for (const char* control : { "playLevel", "rematch" }) {
        const int gems = walk.record().amount("gem");
        walk.tap(control);
        walk.see("opening");
        QVERIFY(walk.record().amount("gem") < gems);
        compareHoldings(walk);
        walk.tap("back");
        decideLevel(walk, "dice_world", false);
        finishLevel(walk, "playLevel");
    }
    QCOMPARE(walk.record().load<CourseStanding>("dice_world").level, 5);
}

WALK(onlyAWinEndsTheWorld)
{
    standOnCourse(walk, "dice_world", 49, -1);
    walk.the<Preferences>().set("EndMatch", "end");
    openCourse(walk, "DiceWorld");
    walk.tap("playLevel");
    walk.tap("back");
    decideLevel(walk, "dice_world", true);
    finishLevel(walk, "playLevel");
    walk.tap("collect");
    walk.tap("openGift");
    walk.tap("next");
    walk.tap("ok");
    walk.until([&] { return ofTheWorld(walk, "ended").toBool(); });
    walk.picture("end");
    QVERIFY(!walk.sees("playLevel"));
}
LEAST_REPLIES(onlyAWinEndsTheWorld, { "GetTournament", { "diceWorldAlbum", "diceWorldMasters" } },
    { "RoundPlayedTournament", { "piggy_current" } });

WALK(roadAndWorldAreOfferedUntilTheyClose)
{
    standOnCourse(walk, "dice_world", 0);
    auto& page = walk.the<TournamentsPageController>();
    const QList<int> both { TournamentsManager::prizeRoadAssetId, TournamentsManager::diceWorldAssetId };
    const auto hasBanner = [&] {
        return std::ranges::count(walk.the<MenuBannersController>().featureBanners(), "diceWorld", &CarouselBanner::key) > 0;
    };
    QVERIFY(hasBanner() && !page.tournaments().contains(both.first()));
    page.setRankingType(int(TournamentRankingType::SumScore));
    QCOMPARE(page.tournaments().last(2), both);
    for (const int key : both)
        QVERIFY(walk.the<TournamentGames>().entranceOf(key).free);

    const qint64 soon = walk.server().now() + 3000;
    walk.the<TournamentsManager>().setDiceWorld(ServerObjectMap().put("running", true).put("end", soon));
    walk.until([&] { return page.tournaments().last() == both.first(); });
    QVERIFY(!hasBanner());

    walk.the<TournamentGames>().openTournamentLeaderBoard(both.first());
    walk.see("prizeRoad");
}
