/*
 * Takes a player through the tournaments against a server whose clock the walk can move: the news
 * on the menu, the tabs of the page, a tournament that ends with a prize, the answer to newly
 * listed ones, and the offer's banner. Taps go through the controls on screen, while managers and
 * the server are reached directly for what no tap brings about or shows. What needs time is polled
 * with until, so it may come late but has to come.
 */
#include "engine/preferences.h"
#include "kit/dialog_manager.h"
#include "kit/menu_indicators_manager.h"
#include "menu/menu_banners_controller.h"
#include "menu/menu_carousel.h"
#include "menu/menu_ui_manager.h"
#include "server/hubs/tournaments/tournament_field.h"
#include "support/banner_steps.h"
#include "support/least_replies.h"
#include "tournaments/tournament_games.h"
#include "tournaments/tournaments_manager.h"
#include "tournaments/tournaments_page_controller.h"

#include <QQuickItem>

WALK(tournamentsComeAndGo)
{
    walk.start();
    walk.the<Preferences>().set("new_user", 1); // tabs tell only them of news
    walk.restart();
    walk.clearTheWay();
    walk.see("tournamentBanner");
    // A negative number of tickets is left out. From 0 up, what the client shows must equal the
    // entrance of the server's own series.
    for (const ServerTournament& it : TournamentSchedule(walk.server()).listed())
        if (const int shown = walk.the<TournamentGames>().entranceOf(it.id).tickets; shown >= 0)
            QCOMPARE(shown, it.series->entrance); // what will be charged
    walk.give("ticket", 1);
    const auto news = [&] { return walk.the<MenuIndicatorsManager>().counts()[MenuIndicatorsManager::Events]; };
    walk.until([&] { return news() == 3; }); // free entrances
    walk.picture("home");
    // The label's parent is taken as the badge. Its origin is mapped into the card's coordinates,
    // so it is the badge's top left corner that has to lie within the card.
    const QQuickItem &card = walk.found("current banner"),
                     &badge = *walk.found("current banner > new_tournament_label").parentItem();
    QVERIFY(card.contains(badge.mapToItem(&card, { 0, 0 }))); // or it is cut while the card fades
    // Once each tournament counts as played for free at the server's present time, the news has to
    // fall from 3 to 0.
    for (TournamentController* tournament : walk.the<TournamentsManager>().getAllControllers())
        tournament->setLastFreePlayed(walk.server().now());
    walk.until([&] { return news() == 0; });
    walk.tap("newGame");
    walk.see("playGame > desert_nights");
    walk.picture("chooser");
    walk.back();

    walk.tap("events");
    walk.the<MenuUIManager>().hideHint();
    walk.picture("best score");
    walk.tap("eventsPage > star_voyage"); // for a higher level
    walk.tap("ok");
    walk.tap("sumScore");
    walk.see("eventsPage > candy_carnival");
    walk.picture("total score");
    walk.tap("eventsPage > premier_league");
    walk.until([&] { return walk.the<DialogManager>().isShowing(); });
    walk.picture("leaderboard");
    walk.back();

    // The first ends with the player on top, and is gone from the list that the game then asks for
    walk.tap("maxScore");
    // The points are written on the server instead of being played for, and must be there before
    // the clock moves on and tournament 2 ends.
    TournamentField(walk.server(), *TournamentSchedule(walk.server()).find(2)).addScore(walk.record().id(), 5000);
    walk.skipHours(6.1);
    walk.until([&] { return !walk.the<TournamentsManager>().getTournamentControllerById(2); });
    QVERIFY(!walk.the<TournamentsPageController>().tournaments().contains(2));
    // Read before the prize is collected, so the 120 gems are measured as a difference, whatever
    // the player owned.
    const int gems = walk.record().amount("gem");
    walk.tap("rewards");
    walk.the<MenuUIManager>().hideHint();
    walk.picture("prize");
    walk.tap("collect");
    walk.until([&] { return walk.record().amount("gem") == gems + 120; });
}
LEAST_REPLIES(tournamentsComeAndGo,
    { "UserData", { "leaderboard_id", "mode", "label", "last_free_play", "boosters", "active_booster_id" } },
    { "TOUR_GetData", { "leaderboard_id", "mode", "last_free_play", "boosters", "active_booster_id" } });

WALK(newTournamentsAreOfferedOnce)
{
    walk.start({ .language = Language::Local });
    // Raised by hand before the page opens; the last check wants it lowered again.
    walk.the<TournamentsManager>().reloadTournaments = true;
    walk.tap("events");
    walk.the<MenuUIManager>().hideHint();
    walk.tap("no");
    walk.tap("maxScore");
    walk.picture("events");
    QVERIFY(!walk.the<TournamentsManager>().reloadTournaments);
}
LEAST_REPLIES(newTournamentsAreOfferedOnce, { "UserData", { "leaderboard" } });

WALK(theLeagueAloneLeavesRoomForAnOffer)
{
    walk.start({ .veteran = true });
    QVERIFY(!walk.find("offerBanner"));
    walk.skipHours(10.5);
    walk.clearTheWay();
    showBanner(walk, "offer");
    // The banner carries the id of its record, which leads to its wallpaper.
    const int record = walk.see("offerBanner").property("recordId").toInt();
    QVERIFY(walk.the<MenuBannersController>().wallpaper(record).isValid());
    walk.picture("home");
}
LEAST_REPLIES(theLeagueAloneLeavesRoomForAnOffer, { "UserData", { "piggy_data" } },
    { "HomeData", { "userPiggyData", "user_battle_pass", "battle_pass", "race_data" } });
