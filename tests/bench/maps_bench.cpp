// What scrolling the prize road and the dice world costs the main thread. Painting is left out: that is the render thread's.

#include "support/view_stage.h"

#include <QElapsedTimer>
#include <QGuiApplication>
#include <cstdio>

/** Sets a property of a part of a sample from 0 to `end` and back, at so much a second. */
static bool scroll(const char* sample, const char* variant, const char* part, const char* property, double end, double speed)
{
    ViewStage stage(Language::English, 2160);
    if (!stage.show(inSource(sample), variant)) return false;
    auto* map = stage.view.rootObject()->findChild<QQuickItem*>(part);
    stage.pass(2);

    std::vector<double> frames;
    for (double way = 0; way < 2 * end; way += speed / 60) {
        QElapsedTimer clock;
        clock.start();
        if (!map->setProperty(property, end - std::abs(end - way))) return false;
        stage.pass(1 / 60.0);
        frames.push_back(clock.nsecsElapsed() / 1e6);
    }
    std::ranges::sort(frames);
    std::printf("scrolling the %s, ms a frame: %.2f on average, 99 of 100 within %.2f, the worst %.2f; aim: 2\n", part,
        std::accumulate(frames.begin(), frames.end(), 0.0) / double(frames.size()), frames[frames.size() * 99 / 100],
        frames.back());
    return true;
}

int main(int argc, char** argv)
{
    QGuiApplication application(argc, argv);
    const bool measured = scroll("src/features/road/RoadScene.sample.qml", "start", "road", "contentX", 11000, 2500)
        && scroll("src/features/diceworld/DiceWorldScene.sample.qml", "first", "seasons", "glide", 8, 2);
    return measured ? 0 : 1;
}
