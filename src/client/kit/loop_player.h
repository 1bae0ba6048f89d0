#pragma once

#include <QAudioSink>
#include <QPointer>

/** Plays a sound round and round. Unlike Qt's player of short sounds it can pause. */
class LoopPlayer : public QObject {
    Q_OBJECT

public:
    using QObject::QObject;

    void play(const QString& file);
    void stop();
    void pause();
    void resume();
    QString playing() const { return m_playing; } ///< the file, also during a pause

    double volume() const { return m_volume; }
    void setVolume(double volume);
    bool isMuted() const { return m_muted; }
    void setMuted(bool muted);

private:
    void adjustSink();

    QString m_playing;
    QPointer<QAudioSink> m_sink; // only while it plays
    double m_volume = 1;
    bool m_muted = false;
};
