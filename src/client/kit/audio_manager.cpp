#include "audio_manager.h"

#include "engine/clock.h"
#include "engine/preferences.h"

#include <QFile>
#include <QGuiApplication>
#include <algorithm>

static const QString audioMuteKey = Preferences::keep("IsAudioMute");
static const QString musicMuteKey = Preferences::keep("IsMusicMute");

static QString fileOf(const QString& name)
{
    const QString file = ":/assets/sounds/" + name + ".ogg";
    if (!QFile::exists(file)) qWarning("There is no sound \"%s\"", qPrintable(name));
    return file;
}

AudioManager::AudioManager(Game& game)
    : Component(game)
    , m_preferences(game.the<Preferences>())
    , m_audioMute(m_preferences.get<int>(audioMuteKey) == 1)
    , m_musicMute(m_preferences.get<int>(musicMuteKey) == 1)
{
    for (int i = 0; i < 8; ++i)
        m_singlePlayers.append(new SoundPlayer(m_mixer, OggSound::Once, this));
    if (auto* application = qobject_cast<QGuiApplication*>(QCoreApplication::instance()))
        connect(application, &QGuiApplication::applicationStateChanged, this, [this](Qt::ApplicationState state) {
            m_asleep = state == Qt::ApplicationSuspended;
            updateMutes();
        });
    updateMutes();
    m_mixer.start();
}

void AudioManager::startOn(SoundPlayer& player, const QString& name, double volume)
{
    player.setVolume(volume);
    player.play(fileOf(name));
}

void AudioManager::play(const QString& name, double delay, double volume)
{
    if (delay > 0) {
        playLater(name, delay, volume);
        return;
    }
    startOn(*m_singlePlayers.first(), name, volume);
    m_singlePlayers.append(m_singlePlayers.takeFirst());
}

Routine AudioManager::playLater(QString name, double delay, double volume)
{
    co_await seconds(delay);
    play(name, 0, volume);
}

void AudioManager::playProgressHit()
{
    startOn(m_progressHitPlayer, "ProgressHit", 1);
}

void AudioManager::playSpecial(const QString& name)
{
    startOn(m_specialPlayer, name, 1);
}

void AudioManager::stop(const QString& name)
{
    for (SoundPlayer* player : std::as_const(m_singlePlayers))
        if (player->playing() == fileOf(name)) player->stop();
}

void AudioManager::playLoop(const QString& name, double volume)
{
    m_loopFade.stop();
    startOn(m_loopPlayer, name, volume);
}

void AudioManager::stopLoop(bool fadeOut)
{
    m_loopFade.stop();
    if (fadeOut)
        m_loopFade = fadeLoopOut();
    else
        m_loopPlayer.stop();
}

Routine AudioManager::fadeLoopOut()
{
    const double volume = m_loopPlayer.volume();
    for (double left = 1; left > 0; left -= clock().delta()) {
        m_loopPlayer.setVolume(left * volume);
        co_await nextFrame();
    }
    m_loopPlayer.stop();
}

void AudioManager::setBackGroundMusic(const QString& track)
{
    const QString file = fileOf(track);
    if (m_backGroundMusic.playing() != file) m_backGroundMusic.play(file);
}

void AudioManager::stopBackGroundMusic()
{
    m_backGroundMusic.stop();
}

void AudioManager::setVolumeBackGroundMusic(double volume)
{
    m_musicFade.stop();
    m_musicFade = fadeMusic(volume);
}

Routine AudioManager::fadeMusic(double target)
{
    while (m_backGroundMusic.volume() != target) {
        const double volume = m_backGroundMusic.volume();
        m_backGroundMusic.setVolume(std::clamp(target, volume - 0.05, volume + 0.05));
        co_await seconds(0.05);
    }
}

void AudioManager::pauseAll()
{
    for (SoundPlayer* player : findChildren<SoundPlayer*>())
        player->pause();
}

void AudioManager::unpauseAll()
{
    for (SoundPlayer* player : findChildren<SoundPlayer*>())
        player->resume();
}

void AudioManager::setAudioToMute(bool mute)
{
    m_audioMute = mute;
    m_preferences.set(audioMuteKey, int(mute));
    updateMutes();
    emit muteChanged();
}

void AudioManager::setMusicToMute(bool mute)
{
    m_musicMute = mute;
    m_preferences.set(musicMuteKey, int(mute));
    updateMutes();
    emit muteChanged();
}

void AudioManager::updateMutes()
{
    for (SoundPlayer* player : findChildren<SoundPlayer*>())
        player->setMuted(m_audioMute || m_asleep);
    m_backGroundMusic.setMuted(m_musicMute || m_asleep);
}
