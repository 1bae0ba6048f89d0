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

static const bool avatarParts
    = addFaultRow("avatarParts", { .command = "SetAvatarPart", .reach = haveGems, .ask = buyEyes });
