#include "engine/clock.h"
#include "engine/component.h"

#include <QCoreApplication>
#include <QDir>
#include <QElapsedTimer>
#include <QFile>
#include <QProcess>
#include <QRegularExpression>
#include <QTemporaryDir>
#include <algorithm>
#include <cstdio>
#include <optional>

static double median(std::vector<double> values)
{
    std::sort(values.begin(), values.end());
    return values[values.size() / 2];
}

static QString program(const QString& name)
{
    return QCoreApplication::applicationDirPath() + '/' + name;
}

/** Settings under which a program tells what a measurement waits for, and keeps its data and caches in this folder. */
static QProcessEnvironment environment(const QTemporaryDir& folder, const QString& logged)
{
    auto environment = QProcessEnvironment::systemEnvironment();
    environment.insert("QT_LOGGING_RULES", logged + "=true");
    environment.insert("QT_FORCE_STDERR_LOGGING", "1");
    for (const char* place : { "XDG_DATA_HOME", "XDG_CONFIG_HOME", "XDG_CACHE_HOME" })
        environment.insert(place, folder.path());
    // Or the keychain would fill with the bench's players, and where there is no bus it would take long to look for one
    environment.insert("DBUS_SESSION_BUS_ADDRESS", "disabled:");
    return environment;
}

/** Milliseconds from the start of a process until it says this; it goes on afterwards. */
static std::optional<double> timeUntil(QProcess& process, const QString& path, const QStringList& options, const char* text)
{
    process.setProcessChannelMode(QProcess::MergedChannels);
    QElapsedTimer clock;
    clock.start();
    process.start(path, options);
    QByteArray output;
    while (!output.contains(text)) {
        if (!process.waitForReadyRead(20000)) {
            std::fprintf(stderr, "%s never says \"%s\":\n%s\n", qPrintable(path), text, output.constData());
            return {};
        }
        output += process.readAll();
    }
    return clock.nsecsElapsed() / 1e6;
}

/** What a program's window costs: the time until its first frame is on the screen, and its memory a second later. */
struct Window {
    QString name;
    QStringList options {};
    QTemporaryDir folder {}; // its own data and caches, warm after the first start
    std::vector<double> milliseconds {}, megabytes {};

    bool measure()
    {
        QProcess process;
        process.setProcessEnvironment(environment(folder, "qt.scenegraph.time.renderloop.debug"));
        const auto time = timeUntil(process, program(name), options, "Frame prepared");
        if (!time) return false;
        milliseconds.push_back(*time);
        process.waitForFinished(1000); // it doesn't finish, but goes on talking
        megabytes.push_back(memory(process.processId()));
        process.kill();
        return process.waitForFinished();
    }

private:
    /** What it holds in memory, with the libraries that it shares with others. */
    static double memory(qint64 process)
    {
        QFile file(QString("/proc/%1/smaps_rollup").arg(process));
        if (!file.open(QIODevice::ReadOnly)) return 0;
        return QRegularExpression("\nRss: +(\\d+)").match(file.readAll()).captured(1).toDouble() / 1024;
    }
};

/** The way into the menu, as a new player and as one who comes back, with a local server. */
struct Start {
    /** What the player is meant to see: the last fifth of the loading bar, and the curtain. */
    static constexpr double fades = 1150 + 700 + 500;

    std::vector<double> withoutContent {}, withContent {}; ///< milliseconds of the game's own work

    bool measure()
    {
        const QTemporaryDir folder;
        QDir(folder.path()).mkdir("brisundal");
        QFile preferences(folder.filePath("brisundal/preferences.json"));
        if (!preferences.open(QIODevice::WriteOnly)) return false;
        // Nobody is here to agree to the terms, or to learn the game
        preferences.write(R"({ "agreement_version_1": 1, "current_main_tutorial_state": "EndOfTutorial" })");
        preferences.close();

        QProcess server;
        server.setProcessEnvironment(environment(folder, "*.info"));
        const QStringList ports { "--socket-port", "17490", "--http-port", "17491" };
        if (!timeUntil(server, program("brisundal-server"), ports, "Ready")) return false;
        for (std::vector<double>* times : { &withoutContent, &withContent }) {
            QProcess game;
            game.setProcessEnvironment(environment(folder, "brisundal.scenes.info"));
            const auto time
                = timeUntil(game, program("brisundal"), { "--server", "http://127.0.0.1:17491" }, "Menu is open");
            if (!time) return false;
            times->push_back(*time - fades);
            game.terminate();
            game.waitForFinished();
        }
        server.terminate();
        return server.waitForFinished();
    }
};

/** A thousand of these are a far busier screen than any in the game. */
class Busy : public Component {
public:
    Busy(int kind)
        : m_kind(kind)
    {
    }

private:
    void start() override
    {
        if (m_kind % 2)
            waitForTime();
        else
            waitForCondition();
    }
    void update(double delta) override { m_time += delta; }
    Routine waitForTime() { co_await seconds(3600 + m_kind); }
    Routine waitForCondition()
    {
        co_await until([this] { return m_time > 3600; });
    }

    const int m_kind;
    double m_time = 0;
};

static double frameOfAThousand()
{
    QTemporaryDir folder;
    Game game({ folder.path(), true });
    for (int i = 0; i < 1000; ++i)
        game.add(std::make_unique<Busy>(i));
    std::vector<double> milliseconds;
    for (int i = 0; i < 2000; ++i) {
        QElapsedTimer clock;
        clock.start();
        game.frames().step(1 / 60.0);
        milliseconds.push_back(clock.nsecsElapsed() / 1e6);
    }
    return median(milliseconds);
}

int main(int argc, char** argv)
{
    QCoreApplication application(argc, argv);

    const double frame = frameOfAThousand();
    Window empty { "bare_window", { "empty" } }, bare { "bare_window" }, game { "brisundal" };
    for (int i = 0; i < 9; ++i) // in turns, so that whatever else the machine does meets all
        if (!empty.measure() || !bare.measure() || !game.measure()) return 1;
    Start start;
    for (int i = 0; i < 5; ++i)
        if (!start.measure()) return 1;

    std::printf("                  empty window   with picture and text   game   to either   aim for the latter\n");
    const auto compare = [&](const char* what, std::vector<double> Window::* values) {
        const double a = median(empty.*values), b = median(bare.*values), c = median(game.*values);
        std::printf("%-17s %12.0f %23.0f %6.0f %6.2f %4.2f   at most 1.3\n", what, a, b, c, c / a, c / b);
    };
    compare("first frame, ms", &Window::milliseconds);
    compare("memory, MB", &Window::megabytes);
    std::printf("menu, ms: %.0f for a new player, %.0f for one who comes back; aims: 1500 and 750, fades aside\n",
        median(start.withoutContent), median(start.withContent));
    std::printf("one frame with 1000 components and 1000 waiting routines: %.3f ms, aim: under 0.1\n", frame);
}
