#include "opening.h"
#include "screen_awake.h"
#include "tour.h"

#include "data/build_settings.h"
#include "engine/keychain.h"
#include "engine/secrets.h"
#include "wire/names.h"

#include <QCommandLineParser>
#include <QGuiApplication>
#include <QQmlEngine>
#include <QQuickWindow>
#include <QScreen>
#include <QStandardPaths>

/** The canvas is 1080 units wide, whatever the window's width. Qt reads the factor before it starts. */
static void fitCanvas(const QSize& window)
{
    if (window.width() > 0) qputenv("QT_SCALE_FACTOR", QByteArray::number(window.width() / 1080.0));
}

/** In the canvas' units. A laptop's screen may be lower than a phone, and not all of it may be free. */
static QSize fitScreen(const QSize& window)
{
    constexpr int bars = 192; // what a desktop has above and below a window, which is 80 points
    const int height = std::min(window.height(), QGuiApplication::primaryScreen()->availableSize().height() - bars);
    return { std::min(window.width(), height * 9 / 16), height }; // a game this low is no wider
}

/**
 * Qt makes a graphics context for nothing but to find out whether the driver can draw in a thread of its own. Of those
 * still in use only one can't.
 */
static void skipTheLookAtTheDriver()
{
    if (!QFile::exists("/sys/module/nouveau")) qputenv("QT_OPENGL_NO_SANITY_CHECK", "1");
}

static QSize sizeFrom(const QString& text)
{
    return { text.section('x', 0, 0).toInt(), text.section('x', 1, 1).toInt() };
}

/** Where a player's data lies. Other players have folders of their own; a name is no path. */
static QString folderOf(const QString& player)
{
    const QString folder = QStandardPaths::writableLocation(QStandardPaths::AppDataLocation);
    return player.isEmpty() ? folder : folder + "/players/" + QString::fromLatin1(QUrl::toPercentEncoding(player, {}, "."));
}

int main(int argc, char** argv)
{
    QCommandLineParser options;
    options.addHelpOption();
    options.addOptions({
        { "window", "Size of the window in pixels.", "WIDTHxHEIGHT", "450x900" },
        { "player", "Play as somebody else, with data of their own.", "NAME" },
        { "language", "Begin in this language: en, fa, ar or tr.", "LANGUAGE" },
        { "server", "Ask this address for the way to the server.", "ADDRESS" },
        { "tour", "Play by yourself and save pictures in this folder.", "FOLDER" },
        { "next-day", "Go on with the match that the tour has left in the middle of a turn." },
    });
    options.parse(QStringList(argv, argv + argc));
    const QSize window = sizeFrom(options.value("window"));
    fitCanvas(window);

    if (options.isSet("help") || options.isSet("help-all"))
        qputenv("QT_QPA_PLATFORM", "offscreen"); // it is read where there is no display, too
    skipTheLookAtTheDriver();
    QGuiApplication application(argc, argv);
    QGuiApplication::setApplicationName("brisundal");
    QGuiApplication::setApplicationVersion(BRISUNDAL_VERSION);
    options.process(application);

    Game game({ folderOf(options.value("player")) });
    if (!options.isSet("tour")) game.the<Secrets>().useKeychain(std::make_unique<Keychain>());
    if (options.isSet("server")) game.the<BuildSettings>().setRouteEndpoints({ options.value("server") });
    for (const auto& [name, language] : enumNames<Language>())
        if (numbersOf(language).language() == QLocale(options.value("language")).language()) beginIn(language, game);

    keepScreenAwake();
    QQmlEngine engine;
    QSize size(1080, window.height() * 1080 / std::max(window.width(), 1));
    if (!options.isSet("window")) size = fitScreen(size);
    const auto shown = openGame(game, engine, size);
    if (!shown) return 1;
    if (options.isSet("tour"))
        game.keep(std::make_unique<Tour>(game, *shown, options.value("tour"), options.isSet("next-day")));
    return application.exec();
}
