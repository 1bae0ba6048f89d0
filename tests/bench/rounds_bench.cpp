// Whether the game keeps growing while somebody looks at everything that the menu leads to, round after round.

#include "data/localization.h"
#include "kit/dialog_manager.h"
#include "support/sight.h"
#include "support/walk.h"

#include <QFile>
#include <QQuickItem>
#include <malloc.h>

static const QStringList tabs { "shop", "rewards", "events", "clan", "home" };

/** They open a browser, whose memory is its own. */
static const QStringList webPages { "support", "platform_account", "platform_referral", "externalEvent", "coins" };

static bool leadsToTheWeb(const QQuickItem* control)
{
    // The name may belong to a container around the control, so the search climbs to the root.
    for (; control; control = control->parentItem())
        if (webPages.contains(control->objectName())) return true;
    return false;
}

/** What the process holds in memory, with the local server that runs in it here. */
static double megabytes()
{
    // Hands freed heap back to the system first, or memory that the allocator merely keeps would
    // count as growth.
    malloc_trim(0);
    QFile file("/proc/self/statm");
    // The second number in statm is the resident pages, taken as 4096 bytes each: 50000 pages give
    // 204.8 MB. An unreadable file gives 0.
    return file.open(QIODevice::ReadOnly) ? file.readAll().split(' ').value(1).toDouble() * 4096 / 1e6 : 0;
}

static void returnTo(Walk& walk, const QString& tab)
{
    for (int tries = 0; tries < 60 && !walk.sees(tab); ++tries) {
        // Tries 3, 7, 11 and so on clear the way instead, for when going back alone doesn't reach
        // the tab.
        if (tries % 4 == 3)
            walk.clearTheWay();
        else
            walk.back();
        walk.pass(0.4);
    }
    walk.tap(tab);
    walk.pass(1.5);
}

WALK(everyScreenAgainAndAgain)
{
    walk.start({ .veteran = true });
    const auto lookIntoAMatch = [&](const QStringList& way) {
        for (const QString& tap : way)
            walk.tap(tap);
        walk.see("roll");
        walk.tap("back");
    };
    lookIntoAMatch({ "newGame", "playOnline" });
    const int rounds = qEnvironmentVariable("ROUNDS", "10").toInt();
    for (int round = 1; round <= rounds; ++round) {
        int opened = 0;
        for (const QString& tab : tabs) {
            returnTo(walk, tab);
            const Sight sight { walk.window(), walk.the<LocalizationManager>() };
            for (qsizetype i = 0; i < sight.touchable().size(); ++i) {
                const QQuickItem* control = sight.touchable()[i];
                // Another tab would lead away from the page whose controls are being gone through.
                if (tabs.contains(control->objectName()) || leadsToTheWeb(control)) continue;
                QTest::mouseClick(&walk.window(), Qt::LeftButton, {}, Sight::middleOf(*control).toPoint());
                walk.pass(1);
                // Counts a tap only if it brought up a dialog or left the menu; returnTo then
                // restores the page for the next control.
                opened += walk.the<DialogManager>().isShowing() || !walk.find("menu");
                returnTo(walk, tab);
            }
        }
        lookIntoAMatch({ "game" });
        // One is added for the match that ends the round.
        std::printf("round %d through %d screens: %.0f MB with the server\n", round, opened + 1, megabytes());
    }
}
