#include "local_server.h"

#include <QCommandLineParser>
#include <QCoreApplication>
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

static const char* const description = R"(Answers the game on this machine, and shows it what players rarely meet.

What a start of the game can say, and what makes it:
  the terms                     the first start of a new player
  news                          --announcement TEXT
  a newer version               --optional-update, --forced-update
  maintenance                   --maintenance
  no network                    --cut Route, --cut Connection
  something is missing          --lose UserData, --garble Catalog
  wrong password                --refuse QuickLogin=101
  blocked                       --refuse QuickLogin=102
  suspended                     --refuse QuickLogin=103
  too many accounts             --refuse CheckDevice=105
  the device has an account     --knows-devices
  the connection is lost        --garble GameZone
  an unexpected error           --refuse HomeData

--lose, --garble and --cut take any command, SignupZone, GameZone, Logout, Route, Connection, Catalog and Content.)";

int main(int argc, char** argv)
{
    const int stopSignals = catchStopSignals();
    QCoreApplication application(argc, argv);
    QCoreApplication::setApplicationName("brisundal-server");
    QSocketNotifier stop(stopSignals, QSocketNotifier::Read);
    QObject::connect(&stop, &QSocketNotifier::activated, &application, &QCoreApplication::quit);

    LocalServer::Settings settings;
    settings.folder = QStandardPaths::writableLocation(QStandardPaths::AppDataLocation);
    QCommandLineParser options;
    options.setApplicationDescription(description);
    options.addHelpOption();
    options.addOptions({
        { "folder", "Keep accounts and games in <folder>.", "folder", settings.folder },
        { "content", "Hand out the files of <folder>.", "folder" },
        { "socket-port", "Port of the realtime connection.", "port", QString::number(settings.socketPort) },
        { "http-port", "Port of the route and the content.", "port", QString::number(settings.httpPort) },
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
    options.process(application);

    settings.folder = options.value("folder");
    settings.content = options.value("content");
    settings.socketPort = options.value("socket-port").toUShort();
    settings.httpPort = options.value("http-port").toUShort();
    LocalServer server(settings);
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
    qInfo("Ready: realtime on port %d, http on port %d", server.settings().socketPort, server.settings().httpPort);
    return application.exec();
}
