#include "kit/loading.h"
#include "support/sample_view.h"
#include "support/source_folder.h"

#include "wire/names.h"

#include <QCommandLineParser>
#include <QDirIterator>
#include <QFileSystemWatcher>
#include <QGuiApplication>
#include <QScreen>
#include <QTimer>

static QStringList sourceFiles(const QString& pattern)
{
    QStringList files;
    QDirIterator found(inSource("src"), { pattern }, QDir::Files, QDirIterator::Subdirectories);
    while (found.hasNext())
        files << found.next();
    return files;
}

int main(int argc, char** argv)
{
    QCommandLineParser options;
    options.setApplicationDescription("Shows one view, filled with sample data, as it is in the source folder right now.");
    options.addHelpOption();
    options.addPositionalArgument("view", "Its name: that of a file VIEW.sample.qml");
    options.addPositionalArgument("variant", "One of those that the sample names", "[variant]");
    options.addOptions({
        { "language", "English, Local (Persian), Arabic or Turkish.", "LANGUAGE", "English" },
        { "shape", "Height of the screen for a width of 9: 16 to 21.", "HEIGHT", "18" },
    });
    qputenv("QT_SCALE_FACTOR", "0.42");
    QGuiApplication application(argc, argv);
    options.process(application);

    QMap<QString, QString> samples;
    for (const QString& file : sourceFiles("*.sample.qml"))
        samples.insert(QFileInfo(file).baseName(), file);
    const QStringList wanted = options.positionalArguments();
    if (!samples.contains(wanted.value(0))) {
        qInfo().noquote() << "There are samples of:" << samples.keys().join(' ');
        return 1;
    }

    std::unique_ptr<SampleView> view;
    const auto show = [&] {
        const QPoint place = view ? view->view.position() : QPoint(100, 100);
        view = std::make_unique<SampleView>(fromName<Language>(options.value("language")).value_or(Language::English),
            int(120 * options.value("shape").toDouble()), false);
        view->game.the<Loading>().addScene("Menu", "Menu/MenuScene"); // where samples that can be played lead in the end
        view->view.setPosition(place);
        const QSize room = application.primaryScreen()->availableSize() * 0.85; // a laptop's screen is lower than a phone
        if (view->view.height() > room.height()) view->view.resize(view->view.size().scaled(room, Qt::KeepAspectRatio));
        view->show(samples[wanted[0]], wanted.value(1));
    };
    show();

    QFileSystemWatcher watcher(sourceFiles("*.qml"));
    QTimer soon; // an editor writes a file in several steps
    soon.setSingleShot(true);
    soon.setInterval(100);
    QObject::connect(&watcher, &QFileSystemWatcher::fileChanged, &soon, qOverload<>(&QTimer::start));
    QObject::connect(&soon, &QTimer::timeout, [&] {
        watcher.addPaths(sourceFiles("*.qml")); // one that was replaced isn't watched any more
        show();
    });
    return application.exec();
}
