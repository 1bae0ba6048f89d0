#include "data/localization.h"
#include "data/user_data.h"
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
