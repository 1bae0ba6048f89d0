#pragma once

#include "kit/audio_manager.h"

#include <QPointer>

/** Sounds for as long as it exists: until the end of a routine, whatever ends it. */
class SoundLoop {
public:
    SoundLoop(Game& game, const QString& name)
        : m_sound(&game.the<AudioManager>())
    {
        m_sound->playLoop(name);
    }
    ~SoundLoop()
    {
        if (m_sound) m_sound->stopLoop();
    }
    SoundLoop(const SoundLoop&) = delete;
    SoundLoop& operator=(const SoundLoop&) = delete;

private:
    const QPointer<AudioManager> m_sound;
};
