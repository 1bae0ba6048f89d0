// views_bench [VIEW]: how long the main thread takes to open each view that has a sample, or the home page and this one.
// Painting is left out: that is the render thread's.

#include "kit/view_url.h"
#include "support/processor_time.h"
#include "support/view_stage.h"

#include <QGuiApplication>
#include <cstdio>
#include <numeric>

int main(int argc, char** argv)
{
    QGuiApplication application(argc, argv);
    ViewStage stage;
    stage.view.engine()->removeUrlInterceptor(&stage.source); // as the game has them, translated ahead

    // What the loading screen has read and drawn is there by the time a player opens anything else: texts, letters, pictures
    stage.show(inSource("src/features/start/LoadingScene.sample.qml"));
    stage.pass(1 / 60.0);
    const QQmlComponent home(stage.view.engine(), viewUrl("Menu/HomePage")); // the game reads it while that is painted

    // What several views share is paid by the first. That is the home page, and not whichever the disk names first
    QFileInfoList files;
    for (QDirIterator all(inSource("src"), { "*.sample.qml" }, QDir::Files, QDirIterator::Subdirectories); all.hasNext();)
        files << all.nextFileInfo();
    const auto isHome = [](const QFileInfo& file) { return file.baseName() == "HomePage"; };
    std::ranges::sort(files, {}, [=](const QFileInfo& file) { return std::pair(!isHome(file), file.filePath()); });

    std::vector<std::pair<double, QString>> openings;
    for (const QFileInfo& file : files) {
        if (argc > 1 && !isHome(file) && file.baseName() != argv[1]) continue;
        if (file.baseName() == "WebPageView" || file.baseName() == "PlatformView") continue; // they bring a whole browser
        const QString variant = variantsIn(file.filePath()).value(0);
        const double began = processorMilliseconds();
        stage.show(file.filePath(), variant);
        stage.pass(1 / 60.0);
        openings.push_back({ processorMilliseconds() - began, file.baseName() });
    }

    std::ranges::sort(openings, std::greater());
    const double sum = std::accumulate(
        openings.begin(), openings.end(), 0.0, [](double sum, const auto& opening) { return sum + opening.first; });
    std::printf("opening a view for the first time, ms: %.0f on average; aim: 60 for the slowest. The ten slowest of %zu:\n",
        sum / double(openings.size()), openings.size());
    for (size_t i = 0; i < std::min<size_t>(10, openings.size()); ++i)
        std::printf("%6.0f %s\n", openings[i].first, qPrintable(openings[i].second));
}
