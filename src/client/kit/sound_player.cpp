#include "sound_player.h"

SoundPlayer::SoundPlayer(Mixer& mixer, OggSound::Rounds rounds, QObject* parent)
    : QObject(parent)
    , m_mixer(mixer)
    , m_rounds(rounds)
{
}

SoundPlayer::~SoundPlayer()
{
    stop();
}

void SoundPlayer::play(const QString& file)
{
    stop();
    m_paused = false;
    if (m_muted && m_rounds == OggSound::Once) return;
    m_sound = std::make_shared<OggSound>(file, m_rounds, m_muted ? 0 : m_volume);
    m_mixer.add(m_sound);
}

void SoundPlayer::stop()
{
    if (m_sound) m_sound->ended = true;
    m_sound.reset();
}

void SoundPlayer::pause()
{
    m_paused = true;
    update();
}

void SoundPlayer::resume()
{
    m_paused = false;
    update();
}

QString SoundPlayer::playing() const
{
    return m_sound && !m_sound->ended ? m_sound->file : QString();
}

void SoundPlayer::setVolume(double volume)
{
    m_volume = volume;
    update();
}

void SoundPlayer::setMuted(bool muted)
{
    m_muted = muted;
    if (m_muted && m_rounds == OggSound::Once) stop();
    update();
}

void SoundPlayer::update()
{
    if (!m_sound) return;
    m_sound->volume = m_paused || m_muted ? 0 : m_volume;
    m_mixer.wake();
}
