#include "sound_player.h"

#include "mixer.h"
#include "ogg_sound.h"

SoundPlayer::SoundPlayer(std::shared_ptr<Mixer> mixer, Rounds rounds, QObject* parent)
    : QObject(parent)
    , m_mixer(std::move(mixer))
    , m_rounds(rounds)
{
    m_mixer->add(*this);
}

SoundPlayer::~SoundPlayer()
{
    m_mixer->remove(*this);
}

void SoundPlayer::play(const QString& file)
{
    auto sound = std::make_unique<OggSound>(file);
    if (!sound->isValid()) sound.reset();
    const auto hold = m_mixer->hold();
    m_file = file;
    m_sound.swap(sound);
    m_paused = false;
    m_mixer->wake();
}

void SoundPlayer::stop()
{
    const auto hold = m_mixer->hold();
    m_sound.reset();
    m_paused = false;
}

void SoundPlayer::pause()
{
    const auto hold = m_mixer->hold();
    m_paused = m_sound != nullptr;
}

void SoundPlayer::resume()
{
    const auto hold = m_mixer->hold();
    m_paused = false;
    m_mixer->wake();
}

QString SoundPlayer::playing() const
{
    const auto hold = m_mixer->hold();
    return m_sound ? m_file : QString();
}

void SoundPlayer::setVolume(double volume)
{
    const auto hold = m_mixer->hold();
    m_volume = volume;
}

void SoundPlayer::setMuted(bool muted)
{
    const auto hold = m_mixer->hold();
    if (m_muted && !muted && m_rounds == Once) m_sound.reset();
    m_muted = muted;
    m_mixer->wake();
}

void SoundPlayer::addTo(std::span<float> samples)
{
    while (isHeard() && !samples.empty()) {
        const auto piece = m_sound->read(int(samples.size()));
        for (size_t i = 0; i < piece.size(); ++i)
            samples[i] += float(m_volume) * piece[i];
        samples = samples.subspan(piece.size());
        if (piece.empty() && m_rounds == Once) m_sound.reset();
    }
}
