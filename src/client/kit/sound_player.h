#pragma once

#include <QObject>
#include <memory>
#include <span>

class Mixer;
class OggSound;

/** Plays one sound at a time, once or round and round. */
class SoundPlayer : public QObject {
    Q_OBJECT

public:
    enum Rounds { Once, Endless };
    SoundPlayer(std::shared_ptr<Mixer> mixer, Rounds rounds, QObject* parent);
    ~SoundPlayer() override;

    void play(const QString& file);
    void stop();
    void pause();
    void resume();
    QString playing() const; ///< the file, also during a pause
    bool isPaused() const { return m_paused; }

    double volume() const { return m_volume; }
    void setVolume(double volume);
    bool isMuted() const { return m_muted; }
    void setMuted(bool muted); ///< what goes round and round then waits, a short sound is lost

    // For the mixer, in its thread
    bool isHeard() const { return m_sound && !m_paused && !m_muted; }
    void addTo(std::span<float> samples);

private:
    const std::shared_ptr<Mixer> m_mixer;
    const Rounds m_rounds;
    QString m_file;
    std::unique_ptr<OggSound> m_sound; // only while it plays
    double m_volume = 1;
    bool m_muted = false;
    bool m_paused = false;
};
