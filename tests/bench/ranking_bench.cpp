// What a ranking of a thousand players costs the main thread. Painting is left out: that is the render thread's.

#include "leaderboard/ranking_list.h"
#include "support/view_stage.h"

#include <QElapsedTimer>
#include <QGuiApplication>
#include <cstdio>

template <class Work> static double millisecondsOf(Work work)
{
    QElapsedTimer clock;
    clock.start();
    work();
    return clock.nsecsElapsed() / 1e6;
}

int main(int argc, char** argv)
{
    QGuiApplication application(argc, argv);
    ViewStage stage(Language::English, 1500); // what a page leaves to its list
    if (!stage.show(inSource("src/hubs/leaderboard/RankingView.sample.qml"), "thousand")) return 1;
    auto* view = stage.view.rootObject()->findChild<QQuickItem*>("ranking");
    auto* list = view->property("list").value<RankingList*>();

    QVariantList records;
    for (int row = 0; row < list->count(); ++row)
        records << list->record(row);
    list->show({}); // the rows are made anew
    stage.pass(0.1);
    const double opening = millisecondsOf([&] {
        list->show(records);
        stage.pass(1 / 60.0);
    });
    stage.pass(5);
    std::printf("a ranking of %d rows opens in %.0f ms, aim: under 100\n", list->count(), opening);

    for (const int speed : { 2000, 7000 }) { // a lively swipe, and the fastest
        view->setProperty("contentY", 0); // a leap, which fills all rows anew
        stage.pass(1);
        std::vector<double> frames;
        for (int frame = 0; frame < 1000; ++frame) {
            frames.push_back(millisecondsOf([&] {
                view->setProperty("contentY", frame * speed / 60.0);
                stage.pass(1 / 60.0);
            }));
        }
        if (view->property("first").toInt() < 200) qFatal("The rows haven't followed");
        std::sort(frames.begin(), frames.end());
        std::printf("scrolling it by %d units a second, ms a frame: %.2f on average, 99 of 100 within %.2f, the worst %.2f; "
                    "aim: 2\n",
            speed, std::accumulate(frames.begin(), frames.end(), 0.0) / 1000, frames[989], frames.back());
    }
}
