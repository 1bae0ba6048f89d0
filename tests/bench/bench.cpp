#include "engine/clock.h"
#include "engine/component.h"

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QFile>
#include <QProcess>
#include <QRegularExpression>
#include <QTemporaryDir>
#include <algorithm>
#include <cstdio>

static double median(std::vector<double> values)
{
    std::sort(values.begin(), values.end());
    return values[values.size() / 2];
}

/** What a program's window costs: the time until its first frame is on the screen, and its memory a second later. */
struct Window {
    QString program;
    QTemporaryDir folder {}; // its own data and caches, warm after the first start
    std::vector<double> milliseconds {}, megabytes {};

    bool measure()
    {
        auto environment = QProcessEnvironment::systemEnvironment();
        environment.insert("QT_LOGGING_RULES", "qt.scenegraph.time.renderloop.debug=true");
        environment.insert("QT_FORCE_STDERR_LOGGING", "1");
        for (const char* place : { "XDG_DATA_HOME", "XDG_CONFIG_HOME", "XDG_CACHE_HOME" })
            environment.insert(place, folder.path());

        QProcess process;
        process.setProcessEnvironment(environment);
        process.setProcessChannelMode(QProcess::MergedChannels);
        QElapsedTimer clock;
        clock.start();
        process.start(QCoreApplication::applicationDirPath() + "/" + program, QStringList());
        QByteArray output;
        while (!output.contains("Frame prepared")) {
            if (!process.waitForReadyRead(20000)) {
                std::fprintf(stderr, "%s shows nothing:\n%s\n", qPrintable(program), output.constData());
                return false;
            }
            output += process.readAll();
        }
        milliseconds.push_back(clock.nsecsElapsed() / 1e6);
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
    Window bare { "bare_window" }, game { "brisundal" };
    for (int i = 0; i < 9; ++i) // in turns, so that whatever else the machine does meets both
        if (!bare.measure() || !game.measure()) return 1;

    std::printf("                   bare window         game    ratio   aim\n");
    const auto compare = [](const char* what, const std::vector<double>& bare, const std::vector<double>& game) {
        const double a = median(bare), b = median(game);
        std::printf("%-18s %11.0f %12.0f %8.2f   at most 1.3\n", what, a, b, b / a);
    };
    compare("first frame, ms", bare.milliseconds, game.milliseconds);
    compare("memory, MB", bare.megabytes, game.megabytes);
    std::printf("one frame with 1000 components and 1000 waiting routines: %.3f ms, aim: under 0.1\n", frame);
}
