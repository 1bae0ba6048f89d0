#include "engine/game.h"

#include <QCommandLineParser>
#include <QGuiApplication>
#include <QQmlApplicationEngine>
#include <QStandardPaths>

/**
 * Lays the canvas of 1080 units over the window's width. Qt wants the factor in the environment, before it starts.
 */
static void fitCanvas(const QString& window)
{
    const double width = window.section('x', 0, 0).toDouble();
    if (width > 0) qputenv("QT_SCALE_FACTOR", QByteArray::number(width / 1080));
}

int main(int argc, char** argv)
{
    QCommandLineParser options;
    options.addHelpOption();
    options.addOptions({
        { "window", "Size of the window in pixels.", "WIDTHxHEIGHT", "450x900" },
        { "player", "Play as somebody else, with data of their own.", "NAME" },
    });
    options.parse(QStringList(argv, argv + argc));
    fitCanvas(options.value("window"));

    QGuiApplication application(argc, argv);
    QGuiApplication::setApplicationName("brisundal");
    QGuiApplication::setApplicationVersion(BRISUNDAL_VERSION);
    options.process(application);

    Game::Settings settings;
    settings.folder = QStandardPaths::writableLocation(QStandardPaths::AppDataLocation);
    if (options.isSet("player")) settings.folder += "/players/" + options.value("player");
    Game game(settings);

    QQmlApplicationEngine engine;
    game.hangOn(engine);
    engine.load("qrc:/qt/qml/Brisundal/App/Main.qml");
    if (engine.rootObjects().isEmpty()) return 1;
    return application.exec();
}
