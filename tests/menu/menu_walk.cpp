#include "chat/club_status.h"
#include "data/resource_holdings.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "kit/dialog_manager.h"
#include "kit/dialog_message.h"
#include "link/realtime_server_manager.h"
#include "menu/menu_ui_manager.h"
#include "menu/popup.h"
#include "rewards/menu_currency_animation.h"
#include "server/core/waiting_rewards.h"
#include "support/least_replies.h"

#include <QQmlProperty>
#include <QQuickItem>

WALK(theMenuWearsItsDownloadedBackground)
{
    walk.start();
    const QQuickItem* background = walk.find("own background");
    QVERIFY(background && background->property("source").toUrl().isLocalFile());
    walk.until([&] { return background->implicitWidth() > 0; }); // it has loaded
}

/** Else the phone paints without a break, and its battery pays for that. */
WALK(theMenuRestsBetweenItsMoves)
{
    walk.start({ .veteran = true });
    int resting = 0;
    for (int i = 0; i < 100; ++i) {
        walk.pass(0.1);
        resting += !walk.game().frames().moving();
    }
    QVERIFY(resting > 50);
}

WALK(whatIsSpentBeforeItHasFlownLeavesNoDebt)
{
    walk.start();
    const QQuickItem& counter = walk.see("moreGems");
    auto* box = DialogMessage::show(walk.game(), { .message = "no_answer" }); // nothing flies under it
    walk.the<UserData>().setGem(20);
    ResourceChange gained;
    gained.resource = walk.the<UserResourceManager>().gem->resource();
    gained.amount = 50;
    walk.the<MenuCurrencyAnimation>().invokeRewardClaimed({ gained });
    walk.pass(1);
    QCOMPARE(counter.property("amount").toInt(), 0);
    box->press(0);
    walk.until([&] { return counter.property("amount").toInt() == 20; });

    walk.the<UserResourceManager>().gem->changeResource(-30); // what is really owed is told
    QCOMPARE(counter.property("amount").toInt(), -30);
}

WALK(waitingIsShown)
{
    walk.start();
    walk.server().situations.lost = { "NORMAL_FindMatch" };
    walk.tap("newGame");
    walk.tap("playOnline");
    walk.pass(3);
    QVERIFY(walk.find("curtain spinner"));
    walk.picture("curtain");

    walk.server().situations.lost.clear();
    walk.see("no_answer");
    walk.tap("ok");
    walk.tap("newGame");
    walk.tap("playOnline");
    walk.see("roll");
    emit walk.the<RealtimeServerManager>().connectionRetry();
    walk.until([&] { return walk.find("reconnecting"); });
    walk.picture("reconnecting");
    const auto place = [](const QQuickItem* item) { return item->mapRectToScene(item->boundingRect()); };
    QVERIFY(place(walk.find("roll")).bottom() < place(walk.find("reconnecting")).top());
    QCOMPARE(place(walk.find("match")).width(), walk.window().width()); // no background frames it
}

WALK(aTabletShowsLayersInItsOwnPixels)
{
    walk.start({ .height = 1440 });
    const auto isSharp = [](const QQuickItem& item) {
        const QSizeF shown = item.mapRectToScene(item.boundingRect()).size();
        return QQmlProperty::read(&item, "layer.textureSize").toSizeF() == shown.toSize();
    };
    QVERIFY(isSharp(walk.found("current banner")));
    walk.tap("newGame");
    walk.tap("playOnline");
    const QQuickItem& board = *walk.see("match").childItems().first();
    QVERIFY(isSharp(board));
    emit walk.the<RealtimeServerManager>().connectionRetry();
    walk.until([&] { return walk.find("reconnecting"); });
    walk.pass(1);
    QVERIFY(isSharp(board));
}

WALK(aNewPlayerLooksAround)
{
    walk.start();
    for (const auto& [name, tab] : enumNames<MenuUIManager::MenuTab>()) {
        walk.the<MenuUIManager>().scrollTo(tab);
        walk.pass(2);
    }
    walk.the<MenuUIManager>().scrollTo(MenuUIManager::Home);
    walk.see("newGame");
    QVERIFY(walk.the<ClubStatus>().isOn);
    walk.tap("options");
    walk.back(); // closes them …
    walk.back(); // … before it asks whether to leave the game
    walk.see("sure_exit");
}
LEAST_REPLIES(aNewPlayerLooksAround,
    { "UserData",
        { "user_settings", "user_resources", "new_tournaments", "snake_and_ladder", "physical_games", "deck_grid_games",
            "realtimeGameTables", "free_physical_games", "free_deck_grid_games", "freeRealtimeGameTables",
            "has_golden_avatar", "reload_token", "piggy_data", "journey", "features", "wheel_rewards", "label", "meta" } },
    { "HomeData",
        { "reload_token", "user_settings", "current_games", "battle_pass", "win_progression", "race_data", "user_journey",
            "userDailyMissionCurrentStatus", "userChatStickers", "userPiggyData", "clubStatus",
            "should_show_ad_banners" } });

WALK(whoeverHasWonIsToldOnceWhereThePrizesWait)
{
    walk.start();
    WaitingRewards(walk.record()).add("General", "gift", { { "gem", 7 } });
    walk.the<Preferences>().set("rc_canbe_show", 1); // as after a first match
    walk.restart();
    walk.see("popup");
    walk.picture("prizes");
    walk.the<DialogManager>().opened<Popup>()->press(0);
    walk.until([&] { return walk.the<MenuUIManager>().currentTab() == MenuUIManager::Rewards; });
    walk.restart();
    walk.pass(10);
    QVERIFY(!walk.find("popup"));
}
