#pragma once

#include <QAudioSink>

/** Plays a sound round and round. Unlike Qt's player of short sounds it can pause. */
class LoopPlayer : public QObject {
    Q_OBJECT

public:
    using QObject::QObject;
    ~LoopPlayer() override;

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
    QAudioSink* m_sink = nullptr; // only while it plays
    double m_volume = 1;
    bool m_muted = false;
};
