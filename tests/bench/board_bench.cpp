// What a move of the board event costs the main thread, and what its board does at rest. Painting is left out.

#include "board/board_steps.h"
#include "support/scroll_time.h"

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
