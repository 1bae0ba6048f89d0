#include "local_server.h"

#include <QCommandLineParser>
#include <QCoreApplication>
#include <QRegularExpression>
#include <QSocketNotifier>
#include <QStandardPaths>
#include <csignal>
#include <sys/signalfd.h>

/** Lets the usual ways to stop a program end it in order, so that players find their sessions again. */
static int catchStopSignals()
{
    sigset_t stops;
    sigemptyset(&stops);
    sigaddset(&stops, SIGINT);
    sigaddset(&stops, SIGTERM);
    sigprocmask(SIG_BLOCK, &stops, nullptr);
    return signalfd(-1, &stops, SFD_CLOEXEC);
}

/** In lines as long as those that tell of the options. Rows that begin with a space stay as they are. */
static QString inLines(QString text)
{
    text.replace(QRegularExpression("(?<=\\S)\n(?=\\S)"), " ");
    return text.replace(QRegularExpression("([^\n]{1,79})(?:\n| |$)"), "\\1\n").trimmed();
}

static const char* const description = R"(Answers the game on this machine, and shows it what players rarely meet.

--lose, --garble and --cut take any command, SignupZone, GameZone, Logout, Route, Connection, Catalog and Content.

)";

int main(int argc, char** argv)
{
    const int stopSignals = catchStopSignals();
    QCoreApplication application(argc, argv);
    QCoreApplication::setApplicationName("brisundal-server");
    QSocketNotifier stop(stopSignals, QSocketNotifier::Read);
    QObject::connect(&stop, &QSocketNotifier::activated, &application, &QCoreApplication::quit);

    LocalServer server;
    Server::Settings& settings = server.settings();
    settings.folder = QStandardPaths::writableLocation(QStandardPaths::AppDataLocation);
    QCommandLineParser options;
    options.setApplicationDescription(inLines(description + server.options.help()));
    options.addHelpOption();
    options.addOptions({
        { "folder", "Keep accounts and games in <folder>.", "folder", settings.folder },
        { "content", "Hand out the files of <folder>.", "folder", CONTENT_FOLDER },
        { "socket-port", "Port of the realtime connection.", "port", QString::number(settings.socketPort) },
        { "http-port", "Port of the route and the content.", "port", QString::number(settings.httpPort) },
        { "hours-later", "Move the clock on by <hours>, for good.", "hours", "0" },
        { "maintenance", "Say that the game is being worked on." },
        { "forced-update", "Say that the game is too old." },
        { "optional-update", "Say that there is a newer game." },
        { "announcement", "Show <text> to everybody once.", "text" },
        { "refuse", "Answer a command, or all of a handler's, with an error: QuickLogin=102.", "command[=error]" },
        { "lose", "Never deliver the answer to <what>.", "what" },
        { "garble", "Answer <what> with nonsense.", "what" },
        { "cut", "Break the connection when <what> is answered.", "what" },
        { "knows-devices", "Say that a device without a login has an account already." },
        { "drop-after", "Break the connections after <count> messages.", "count", "0" },
        { "silent", "Accept connections, but never answer." },
        { "latency", "Read messages <milliseconds> late.", "milliseconds", "0" },
        { "instant-opponents", "Let scripted players answer at once." },
    });
    options.addOptions(server.options.all());
    options.process(application);

    for (const QCommandLineOption& option : server.options.all())
        if (options.isSet(option))
            server.options.set(option.names().first(), option.valueName().isEmpty() ? QString() : options.value(option));

    settings.folder = options.value("folder");
    settings.content = options.value("content");
    settings.socketPort = options.value("socket-port").toUShort();
    settings.httpPort = options.value("http-port").toUShort();
    server.situations = {
        .maintenance = options.isSet("maintenance"),
        .forcedUpdate = options.isSet("forced-update"),
        .optionalUpdate = options.isSet("optional-update"),
        .announcement = options.value("announcement"),
        .refused = options.values("refuse"),
        .lost = options.values("lose"),
        .garbled = options.values("garble"),
        .cut = options.values("cut"),
        .knowsDevices = options.isSet("knows-devices"),
        .dropAfter = options.value("drop-after").toInt(),
        .silent = options.isSet("silent"),
        .latency = options.value("latency").toInt(),
        .instantOpponents = options.isSet("instant-opponents"),
    };

    if (const QString error = server.start(); !error.isEmpty()) {
        qCritical().noquote() << "The server can't start:" << error;
        return 1;
    }
    if (const double hours = options.value("hours-later").toDouble(); hours > 0)
        server.moveOn(Timetable::Duration(qint64(hours * 3600 * 1000)));
    qInfo("Ready: realtime on port %d, http on port %d", server.settings().socketPort, server.settings().httpPort);
    return application.exec();
}
