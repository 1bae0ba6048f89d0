#include "data/user_data.h"
#include "engine/preferences.h"
#include "match/match.h"
#include "support/banner_steps.h"
#include "support/unpainted.h"
#include "support/walk.h"
#include "wire/names.h"

#include <QQuickItem>
#include <QQuickWindow>

WALK(theTutorialsAreOfferedInThreePlaces)
{
    walk.start({ .language = Language::Local });
    walk.tap("options");
    walk.tap("tutorial");
    walk.picture("from the menu");
    walk.tap("tutorialSelection > tutorial_video");
    for (int frame = 0; frame < 12; ++frame) { // the browser draws only while the window does
        walk.seeInRealTime("page").window()->grabWindow();
        QTest::qWait(100);
    }
    walk.picture("video page");
    walk.tap("web > close");
    walk.tap("tutorialSelection > close");

    walk.tap("options");
    walk.tap("setting");
    walk.tap("settings > tutorial");
    walk.tap("tutorialSelection > close");
    walk.tap("settings > close");

    walk.tap("newGame");
    walk.tap("playOnline");
    walk.see("roll");
    walk.the<Preferences>().remove("tutorial_menu_hint");
    walk.tap("matchMenu");
    walk.picture("match menu");
    walk.tap("tutorial");
    QVERIFY(!walk.find("tutorial_practice")); // it wouldn't lead back here
    walk.tap("tutorialSelection > close");
    walk.see("inGame_menu_button_tutorial_hint");
    walk.picture("hint");
    walk.gone("inGame_menu_button_tutorial_hint");
    walk.tap("matchMenu");
    walk.back();
    walk.tap("matchMenu");
    walk.tap("tutorial");
    walk.tap("tutorialSelection > close");
    walk.pass(1);
    QVERIFY(!walk.sees("inGame_menu_button_tutorial_hint"));
}

/** Plays a turn, looks at the lessons, and goes on in the same match, which costs nothing. */
static void lookAtTheLessons(Walk& walk)
{
    const Match& match = walk.the<Match>();
    walk.tap("roll");
    walk.until([&] { return match.turn()->canHold(); });
    const auto faces = [&match] {
        QList<int> values;
        for (const Dice* die : match.turn()->dice())
            values << die->value;
        return values;
    };
    const QList<int> rolled = faces();
    const int tickets = walk.record().amount("ticket"), gems = walk.record().amount("gem");
    walk.tap("matchMenu");
    walk.tap("tutorial");
    walk.tap("tutorialSelection > tutorial_step_by_step");
    walk.tap("tutorial next");
    walk.tap("tutorial skip");
    walk.tap("tutorial_skip_yes");
    walk.until([&] { return !match.teaches() && match.turn()->canHold(); });
    walk.see("roll");
    QCOMPARE(faces(), rolled);
    QCOMPARE(walk.record().amount("ticket"), tickets);
    QCOMPARE(walk.record().amount("gem"), gems);
    QCOMPARE(walk.the<UserData>().ticket(), tickets);
    QCOMPARE(walk.the<UserData>().gem(), gems);
}

WALK(theLessonsLeadBackToEachMatch)
{
    walk.start({ .veteran = true });
    walk.tap("newGame");
    walk.tap("playOnline");
    lookAtTheLessons(walk);
    walk.tap("back");

    walk.tap("newGame");
    walk.tap("playGame > DiceWorld");
    walk.tap("playLevel");
    lookAtTheLessons(walk);
    const QString master = walk.the<Match>().opponent()->card().name;
    walk.tap("back");
    walk.see("playLevel");
    walk.back();
    walk.tap("games > " + master);
    lookAtTheLessons(walk);
    walk.tap("back");
    walk.see("newGame"); // where its card is

    showBanner(walk, "tournament_2");
    walk.tap("tournamentBanner");
    walk.tap("enter");
    lookAtTheLessons(walk);
    walk.tap("back");
    walk.tap("close");

    for (const char* freeGame : { "freePhysical", "freeDeckGrid" }) {
        walk.tap("play");
        walk.tap(freeGame);
        lookAtTheLessons(walk);
        walk.tap("back");
    }
}

WALK(theFirstVisitsAreIntroduced)
{
    walk.start({ .language = Language::Local, .veteran = true });
    for (const char* tour : { "battle_pass_introduced", "coin_tutorial_shown" })
        walk.the<Preferences>().remove(tour);
    for (const QStringList& way : { QStringList { "moreGems" }, { "avatar", "customize", "wardrobe > moreGems" } }) {
        for (const QString& step : way)
            walk.tap(step);
        walk.pass(2);
        QVERIFY(walk.sees("gem_shop1")); // whoever comes for something gets it
        walk.tap("home");
    }
    walk.tap("passBar");
    walk.see("battlepass_tutorial_01");
    walk.see("tutorial next");
    walk.picture("season");
    walk.tap("tutorial next");
    walk.see("battlepass_tutorial_02");
    walk.picture("progress");
    walk.tap("tutorial next");
    walk.see("slides");
    walk.picture("token");
    walk.tap("slides > close");
    walk.tap("battlePass > close");
    walk.tap("passBar");
    walk.see("battlePass");
    walk.pass(3);
    QVERIFY(!walk.sees("tutorial next"));
    walk.tap("battlePass > close");

    walk.restart();
    walk.clearTheWay();
    walk.tap("shop");
    walk.see("coin_info_win");
    walk.picture("coins");
    walk.tap("explanation > ok");
    walk.tap("home");
    walk.tap("shop");
    walk.pass(2);
    QVERIFY(!walk.sees("coin_info_win") && !walk.sees("coin_shop_empty"));
}

/** A first turn as the game leads through it. With FILM, a folder, assets/make/how_to_play.py makes a video of it. */
WALK(aFirstTurnIsGuided)
{
    const QString folder = qEnvironmentVariable("FILM");
    int pictures = 0;
    const auto watch = [&](double seconds) {
        for (double left = seconds; left > 0; left -= 0.08) {
            walk.pass(0.08);
            if (!folder.isEmpty())
                savePicture(
                    *walk.found("match").window(), QString("%1/%2.png").arg(folder).arg(++pictures, 4, 10, QChar('0')));
        }
    };
    walk.start({ .language = fromName<Language>(qEnvironmentVariable("FILM_LANGUAGE")).value_or(Language::English) });
    walk.the<Preferences>().set("tutorial_rules_info", 1);
    walk.tap("newGame");
    walk.tap("playOnline");
    walk.see("roll");
    watch(2.5);
    const PlayerController& turn = *walk.the<Match>().turn();
    QCOMPARE(turn.guidance(), PlayerController::GuideToRoll);

    // Keeps the face that is there most often, for its own category
    int face = 0;
    const auto count = [&turn](int wanted) {
        return std::ranges::count_if(turn.dice(), [wanted](const Dice* die) { return die->value == wanted; });
    };
    for (int rolls = 0; rolls < 3; ++rolls) {
        walk.tap("roll");
        watch(2.5);
        if (rolls == 0)
            for (int other = 1; other <= 6; ++other)
                if (!face || count(other) >= count(face)) face = other;
        for (int die = 0; die < turn.dice().size() && rolls < 2; ++die) {
            if (turn.dice()[die]->value != face || turn.dice()[die]->saved) continue;
            walk.tap("die" + QString::number(die));
            watch(0.5);
        }
    }
    const int score = face * int(count(face));
    walk.tap("rule" + QString::number(face - 1));
    watch(1.5);
    QCOMPARE(turn.guidance(), PlayerController::GuideToPlay);
    walk.tap("play");
    watch(4);
    QCOMPARE(walk.the<Match>().me()->sheet().total(), score);
}
