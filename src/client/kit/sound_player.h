#pragma once

#include <QAudioSink>

/**
 * Plays one sound at a time, once or round and round.
 *
 * It does without Qt's player of short sounds, which cannot pause, and may wait for itself for ever when it drops one sound
 * while it is asked for another.
 */
class SoundPlayer : public QObject {
    Q_OBJECT

public:
    enum Rounds { Once, Endless };
    SoundPlayer(Rounds rounds, QObject* parent);
    ~SoundPlayer() override;

    void play(const QString& file);
    void stop();
    void pause();
    void resume();
    QString playing() const { return m_playing; } ///< the file, also during a pause
    bool isPaused() const { return m_paused; }

    double volume() const { return m_volume; }
    void setVolume(double volume);
    bool isMuted() const { return m_muted; }
    void setMuted(bool muted);

private:
    void adjustSink();

    const Rounds m_rounds;
    QString m_playing;
    QAudioSink* m_sink = nullptr; // only while it plays
    double m_volume = 1;
    bool m_muted = false;
    bool m_paused = false;
};
