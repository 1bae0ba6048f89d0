#pragma once

#include "mixer.h"

#include <QObject>

/** Plays one sound at a time, once or round and round. */
class SoundPlayer : public QObject {
    Q_OBJECT

public:
    SoundPlayer(Mixer& mixer, OggSound::Rounds rounds, QObject* parent);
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
    void setMuted(bool muted); ///< what goes round and round then waits; a short sound is lost

private:
    void update();

    Mixer& m_mixer;
    const OggSound::Rounds m_rounds;
    std::shared_ptr<OggSound> m_sound;
    double m_volume = 1;
    bool m_muted = false;
    bool m_paused = false;
};
