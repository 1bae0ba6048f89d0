#pragma once

#include <QFile>
#include <QProcess>
#include <QTemporaryDir>

/** A sound server whose output nobody hears, for all mixers of this process. It needs PulseAudio. */
class SoundServer {
public:
    SoundServer()
    {
        qputenv("PULSE_RUNTIME_PATH", m_folder.path().toUtf8());
        qputenv("PULSE_SERVER", "unix:" + m_socket.toUtf8());
        qputenv("DBUS_SESSION_BUS_ADDRESS", "disabled:"); // a desktop's own sound server has its name there
        start();
    }
    ~SoundServer() { stop(); }

    void start()
    {
        m_server.start("pulseaudio",
            { "-n", "--daemonize=no", "--use-pid-file=no", "--exit-idle-time=-1", "-L",
                "module-native-protocol-unix auth-anonymous=1 socket=" + m_socket, "-L", "module-null-sink" });
        for (int tries = 0; tries < 100 && m_server.state() != QProcess::NotRunning && !QFile::exists(m_socket); ++tries)
            m_server.waitForFinished(50);
    }
    void stop()
    {
        m_server.terminate();
        m_server.waitForFinished();
    }
    bool isThere() const { return m_server.state() == QProcess::Running && QFile::exists(m_socket); }

    /** Whether somebody keeps the output at work, be it with silence. */
    bool isAtWork() const
    {
        QProcess control;
        control.start("pactl", { "list", "short", "sinks" });
        control.waitForFinished();
        return control.readAllStandardOutput().contains("RUNNING");
    }

private:
    const QTemporaryDir m_folder;
    const QString m_socket = m_folder.filePath("native");
    QProcess m_server;
};
