// What a sound costs the frame in which it begins, with a null output where PulseAudio is installed.

#include "kit/audio_manager.h"
#include "support/stage.h"

#include <QElapsedTimer>
#include <QProcess>
#include <algorithm>
#include <cstdio>
#include <thread>

int main(int argc, char** argv)
{
    QCoreApplication application(argc, argv);
    const QTemporaryDir folder;
    const QString socket = folder.filePath("native");
    qputenv("PULSE_RUNTIME_PATH", folder.path().toUtf8());
    qputenv("PULSE_SERVER", "unix:" + socket.toUtf8());
    QProcess server;
    server.start("pulseaudio",
        { "-n", "--daemonize=no", "--use-pid-file=no", "--exit-idle-time=-1", "-L",
            "module-native-protocol-unix auth-anonymous=1 socket=" + socket, "-L", "module-null-sink" });
    for (int tries = 0; tries < 100 && server.state() != QProcess::NotRunning && !QFile::exists(socket); ++tries)
        server.waitForFinished(50);
    const bool plays = server.state() == QProcess::Running && QFile::exists(socket);

    std::vector<double> milliseconds;
    {
        Stage stage;
        auto& sound = stage.game.the<AudioManager>();
        sound.setBackGroundMusic();
        for (int i = 0; i < 500; ++i) {
            QElapsedTimer clock;
            clock.start();
            sound.play("Click");
            milliseconds.push_back(clock.nsecsElapsed() / 1e6);
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        }
    }
    std::ranges::sort(milliseconds);
    std::printf("a sound begins in %.3f ms of a frame, the slowest of 500 in %.2f, with %s; aim: under 0.2\n",
        milliseconds[250], milliseconds.back(), plays ? "a null output" : "no output, as there is no PulseAudio");
    server.terminate();
    server.waitForFinished();
}
