// What moving things cost the main thread, and screens at rest. Painting is left out.

#include "board/board_steps.h"
#include "menu/menu_ui_manager.h"
#include "support/scroll_time.h"

#include <QQuickItem>
#include <QQuickWindow>

static void measure(Walk& walk, const char* what, int seconds)
{
    std::vector<double> frames;
    while (int(frames.size()) < seconds * 60) {
        const double before = processorMilliseconds();
        walk.pass(1 / 60.0);
        frames.push_back(processorMilliseconds() - before);
    }
    std::ranges::sort(frames);
    std::printf("%s, ms a frame: %.2f on average, 99 of 100 within %.2f, the worst %.2f; aim: 2\n", what,
        std::accumulate(frames.begin(), frames.end(), 0.0) / double(frames.size()), frames[frames.size() * 99 / 100],
        frames.back());
}

WALK(aMoveOnTheBoard)
{
    startOnTheBoard(walk);
    measure(walk, "the board at rest", 10);
    throwDice(walk, 3, 2);
    measure(walk, "a move over a ladder and a snake", 5);
}

/** By all cores together, since nothing but painting uses more than one. */
static double paintingTime(QQuickWindow& window)
{
    double quickest = 1e9;
    for (int i = 0; i < 40; ++i) {
        const std::clock_t before = std::clock();
        window.grabWindow();
        quickest = std::min(quickest, double(std::clock() - before) * 1000 / CLOCKS_PER_SEC);
    }
    return quickest;
}

WALK(theMenuAtRest)
{
    walk.start({ .veteran = true });
    using Menu = MenuUIManager;
    for (const auto tab : { Menu::Shop, Menu::Rewards, Menu::Events, Menu::Clan, Menu::Home }) {
        walk.the<Menu>().scrollTo(tab); // or its page would be made meanwhile
        walk.pass(1);
    }
    walk.pass(50); // until an invitation to a clan has come, and its toast has gone: that isn't rest
    measure(walk, "the full home page at rest", 30);
    const QQuickItem& banners = walk.found("banners");
    double atRest = 1e9, changing = 1e9;
    for (int i = 0; i < 5; ++i) { // in turns, so that whatever else the machine does meets both
        walk.until([&] { return std::abs(std::fmod(banners.property("offset").toDouble(), 1) - 0.5) < 0.2; }); // halfway
        changing = std::min(changing, paintingTime(walk.window()));
        walk.pass(1);
        atRest = std::min(atRest, paintingTime(walk.window()));
    }
    std::printf("painting it once, without a graphics card: %.1f ms, and %.1f while its banner changes; aim: 14\n", atRest,
        changing);
}

WALK(aRoll)
{
    walk.start();
    walk.tap("newGame");
    walk.tap("playOnline");
    walk.tap("roll");
    measure(walk, "the dice roll", 3);
    std::printf("painting a match once, without a graphics card: %.1f ms\n", paintingTime(walk.window()));
}

WALK(aReward)
{
    walk.start();
    walk.tap("shop");
    walk.tap("free_tickets");
    measure(walk, "a reward flies to its counter", 2); // later the next page of the menu is made
}
