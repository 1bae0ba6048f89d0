#include "data/main_tutorial_manager.h"
#include "link/account.h"
#include "support/fault_table.h"

static void haveGems(Walk& walk)
{
    walk.start();
    walk.give("gem", 100);
}

static void buyEyes(Walk& walk)
{
    walk.the<Account>().setAvatarParts({ 1, 13, 15 });
}

/** The one that the walk through the menu wants, and without which it doesn't go on. */
static void reachTheNaming(Walk& walk)
{
    walk.launch({ .tutorials = true });
    walk.see("agree");
    walk.the<MainTutorialManager>().changeState(MainTutorialManager::NewMainTutorialStates::SetName);
    walk.tap("agree");
}

static const bool ownName = addFaultRow("ownName",
    { .command = "SetName", .reach = reachTheNaming, .control = "naming > ok", .wayOn = "newGame", .asksAgain = true });
static const bool avatarParts
    = addFaultRow("avatarParts", { .command = "SetAvatarPart", .reach = haveGems, .ask = buyEyes });
