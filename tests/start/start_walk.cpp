#include "data/user_data.h"
#include "engine/json_file.h"
#include "kit/audio_manager.h"
#include "kit/loading.h"
#include "link/credentials.h"
#include "pass/battle_pass_manager.h"
#include "race/current_race.h"
#include "support/walk.h"
#include "wintrack/win_progression.h"

WALK(aNewPlayerComesInAndComesBack)
{
    walk.launch({});
    walk.see("loading");
    walk.picture("loading");
    walk.see("agree");
    walk.picture("terms");
    walk.tap("agree");
    walk.see("menu");
    walk.picture("menu");
    const int player = walk.the<UserData>().userID();

    walk.restart(30);
    walk.clearTheWay(); // a new day brings its mission and its gift
    walk.see("menu"); // nothing is asked again
    QCOMPARE(walk.the<UserData>().userID(), player);
}

WALK(whoseRecordsCantBeReadPlaysOn)
{
    walk.start({ .language = Language::Local, .veteran = true });
    walk.tap("passBar");
    walk.tap("goPremium");
    walk.tap("premiumOffer > buy");
    walk.tap("buy");
    walk.until([&] { return walk.the<UserData>().hasGoldenAvatar(); });
    walk.server().store().run("UPDATE records SET record = x'00' WHERE name NOT IN ('veteran/', 'paid_pass/')");

    walk.restart();
    walk.clearTheWay();
    QVERIFY(walk.the<BattlePassManager>().hasPremium() && walk.the<UserData>().hasGoldenAvatar());
    walk.tap("shop");
    walk.tap("coin_shop"); // looks for what was ordered
    walk.see("purchase_unreadable");
    walk.picture("unreadable");
}

WALK(aStartWithoutNetworkGoesOnLater)
{
    walk.server().situations.lost = { "Route" };
    walk.launch({ .language = Language::Arabic });
    walk.see("check_net");
    walk.picture("no network");
    walk.server().situations.lost.clear();
    walk.tap("retry");
    walk.tap("agree");
    walk.see("menu");
}

WALK(whoMustUpdateIsLedToTheStore)
{
    walk.server().situations.forcedUpdate = true;
    walk.launch({});
    walk.see("forced_update");
    walk.tap("download");
    QCOMPARE(walk.openedLinks().size(), 1);
    QVERIFY(walk.sees("forced_update"));
}

WALK(aLoginThatStaysLockedLeavesAWayOn)
{
    walk.launch({});
    walk.see("agree");
    // As on a new phone: it got a copy of the old one's files, but not of its keychain
    JsonFile(walk.game().folder() + "/secrets.json").write({ { "keychain", "elsewhere" } });
    walk.restart();
    walk.see("login_locked");
    walk.picture("locked");
    walk.tap("new_account");
    walk.picture("sure");
    walk.tap("yes");
    walk.see("known_device"); // the account is still there for whoever has linked it
    walk.tap("new_account");
    walk.picture("also sure");
    walk.tap("no");
    walk.tap("new_account");
    walk.tap("yes");
    walk.see("agree");
}

WALK(theLoadingScreenIsDressedFromTheSecondStartOn)
{
    walk.launch({ .height = 1920 });
    walk.see("agree");
    QVERIFY(!walk.find("dress"));
    walk.clearTheWay();

    walk.server().situations.lost = { "Route" }; // time to play with the machine
    walk.restart();
    const auto reelsAreHeard = [&] {
        const auto players = walk.the<AudioManager>().findChildren<SoundPlayer*>();
        return std::ranges::any_of(players, [](auto* player) { return player->playing().endsWith("/Spinning.ogg"); });
    };
    walk.tap("slotMachine");
    QVERIFY(reelsAreHeard());
    walk.see("machineTip");
    QVERIFY(!reelsAreHeard());
    QVERIFY(walk.find("dress"));
    walk.picture("winter");

    walk.server().situations.lost.clear();
    walk.restart();
    walk.tap("slotMachine");
    walk.see("menu"); // the game was ready before the reels
    QVERIFY(!reelsAreHeard());
}

WALK(anotherAccountFindsNothingOfTheLastOne)
{
    walk.start({ .veteran = true });
    walk.tap("newGame");
    walk.tap("playOnline");
    walk.tap("back");
    walk.see("game");
    RaceEventData race;
    race.state = RaceEventState::InProgressAndJoined;
    walk.the<CurrentRace>().set(race);
    walk.see("race");
    QVERIFY(walk.the<WinProgression>().goal() > 0);

    walk.server().situations.damage = [](const QString& name, ServerObjectMap message) { // it may leave out what there isn't
        if (name != "HomeData") return message;
        message.remove("current_games");
        message.remove("race_data");
        message.remove("win_progression");
        return message;
    };
    const auto other = walk.server().store().createAccount("elsewhere").value();
    walk.the<Credentials>().switchTo(ServerObjectMap().put("username", other.userName).put("password", other.password));
    walk.until([&] { return walk.the<Loading>().sceneName() == "Loading"; });
    walk.clearTheWay();
    QVERIFY(!walk.find("game") && !walk.find("race"));
    QCOMPARE(walk.the<WinProgression>().goal(), 0);
}
