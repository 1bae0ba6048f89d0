#include "data/localization.h"
#include "data/user_data.h"
#include "support/log_ear.h"
#include "support/walk.h"

static void openSettings(Walk& walk)
{
    walk.tap("options");
    walk.tap("setting");
    walk.see("settings");
}

WALK(anotherLanguageIsChosenAndKept)
{
    walk.start();
    openSettings(walk);
    walk.picture("settings");
    walk.tap("language");
    walk.tap("Türkçe");
    walk.picture("languages");
    walk.tap("languages > ok");
    walk.see("loading");
    walk.see("settings"); // where the player was
    walk.picture("in Turkish");

    walk.restart();
    walk.see("menu");
    QCOMPARE(walk.the<LocalizationManager>().getCurrentLanguage(), Language::Turkish);
}

WALK(aSocialLinkEarnsGems)
{
    walk.start({ .language = Language::Local, .height = 1920 });
    const int gems = walk.the<UserData>().gem();
    openSettings(walk);
    walk.tap("social_pictures");
    walk.see("reward");
    walk.picture("reward");
    walk.tap("ok");
    walk.see("settings");
    walk.back();
    walk.gone("settings");
    QCOMPARE(walk.openedLinks().size(), 1);
    QCOMPARE(walk.the<UserData>().gem(), gems + 10);
}

WALK(anAddressIsConnectedAfterManyWrongCodesAndALostAnswer)
{
    walk.start();
    const LogEar log;
    Store& store = walk.server().store();
    const int other = store.createAccount("another phone")->id;
    store.run("UPDATE accounts SET email = 'kian@example.com' WHERE id = ?", { other });
    openSettings(walk);
    walk.tap("settings > email");
    walk.tap("other_account");
    walk.server().situations.refused = { "CheckLoginCode=code not match" };
    walk.type("address", "kian@example.com");
    walk.tap("send_code");
    while (!walk.find("code_mismatch")) {
        walk.type("code", "123456");
        walk.tap("login");
        walk.until([&] { return walk.find("invalid_code") || walk.find("code_mismatch"); });
    }
    walk.picture("no other account");
    walk.tap("back");
    walk.tap("back");

    walk.tap("connect_email");
    walk.type("address", "mina@example.com");
    walk.type("again", "mina@example.com");
    walk.tap("send_code");
    walk.type("code", log.lastCode());
    walk.picture("code");
    walk.server().situations.lost = { "VerifyEmail" };
    walk.tap("confirm_code");
    walk.until([&] { return walk.the<UserData>().email() == "mina@example.com"; });
}
