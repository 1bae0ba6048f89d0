// How long the main thread takes to open each view that has a sample, and what all of them leave in memory.

#include "support/sample_view.h"

#include <QElapsedTimer>
#include <QGuiApplication>
#include <QQuickItem>
#include <cstdio>

struct View {
    QString name, file, variant;
};

static std::vector<View> allViews()
{
    std::vector<View> views;
    QDirIterator files(inSource("src"), { "*.sample.qml" }, QDir::Files, QDirIterator::Subdirectories);
    while (files.hasNext()) {
        const QFileInfo file = files.nextFileInfo();
        if (file.baseName() == "WebPageView" || file.baseName() == "PlatformView") continue; // they bring a whole browser
        views.push_back({ file.baseName(), file.filePath(), variantsIn(file.filePath()).value(0) });
    }
    return views;
}

static double megabytesHeld()
{
    QFile file("/proc/self/smaps_rollup");
    if (!file.open(QIODevice::ReadOnly)) return 0;
    return QRegularExpression("\nRss: +(\\d+)").match(file.readAll()).captured(1).toDouble() / 1024;
}

int main(int argc, char** argv)
{
    QGuiApplication application(argc, argv);
    SampleView stage(Language::English, 2160, false);
    int frames = 0;
    QObject::connect(&stage.view, &QQuickWindow::frameSwapped, &stage.view, [&frames] { ++frames; });
    stage.view.engine()->removeUrlInterceptor(&stage.source); // as the game has them, translated ahead

    const auto paint = [&] {
        const int enough = frames + 2;
        while (frames < enough) {
            stage.view.update();
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        }
    };

    const std::vector<View> views = allViews();
    std::vector<std::pair<double, QString>> openings;
    for (int round = 1; round <= 10; ++round) {
        for (const View& view : views) {
            QElapsedTimer clock;
            clock.start();
            stage.show(view.file, view.variant);
            if (round == 1) openings.push_back({ clock.nsecsElapsed() / 1e6, view.name });
            paint();
            stage.view.setContent(QUrl("qrc:/"), nullptr, new QQuickItem); // a scene is gone before the next one comes
            paint();
        }
        if (round == 2 || round == 10)
            std::printf("memory after %d rounds through %zu views: %.0f MB; aim: 400, and no growth\n", round, views.size(),
                megabytesHeld());
    }

    std::ranges::sort(openings, std::greater());
    std::printf("opening a view for the first time, ms: %.0f on average; aim: 100. The ten slowest:\n",
        std::accumulate(openings.begin(), openings.end(), 0.0, [](double sum, const auto& one) { return sum + one.first; })
            / double(openings.size()));
    for (size_t i = 0; i < 10; ++i)
        std::printf("%6.0f %s\n", openings[i].first, qPrintable(openings[i].second));
}
