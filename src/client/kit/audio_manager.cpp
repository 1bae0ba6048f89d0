#include "audio_manager.h"

#include "engine/clock.h"
#include "engine/preferences.h"

#include <QElapsedTimer>
#include <QFile>
#include <QGuiApplication>
#include <QThread>
#include <algorithm>

static bool holds(const QSoundEffect& player, const QString& name)
{
    return player.source().fileName() == name + ".wav";
}

AudioManager::AudioManager(Game& game)
    : Component(game)
    , m_preferences(game.the<Preferences>())
    , m_audioMute(m_preferences.get<int>("IsAudioMute") == 1)
    , m_musicMute(m_preferences.get<int>("IsMusicMute") == 1)
{
    for (int i = 0; i < 8; ++i)
        m_singlePlayers.append(new QSoundEffect(this));
    if (auto* application = qobject_cast<QGuiApplication*>(QCoreApplication::instance()))
        connect(application, &QGuiApplication::applicationStateChanged, this, [this](Qt::ApplicationState state) {
            m_asleep = state == Qt::ApplicationSuspended;
            updateMutes();
        });
}

AudioManager::~AudioManager()
{
    // The program would never end if Qt were still reading a sound: its cache then waits for itself.
    const auto isLoading = [](const QSoundEffect* player) { return player->status() == QSoundEffect::Loading; };
    const auto players = findChildren<QSoundEffect*>();
    QElapsedTimer patience;
    patience.start();
    while (std::any_of(players.begin(), players.end(), isLoading) && patience.elapsed() < 2000) {
        QThread::msleep(1);
        QCoreApplication::sendPostedEvents(nullptr, QEvent::MetaCall);
    }
}

void AudioManager::startOn(QSoundEffect& player, const QString& name, double volume, int loops)
{
    const QString file = "/assets/sounds/" + name + ".wav";
    if (!QFile::exists(':' + file)) {
        qWarning("There is no sound \"%s\"", qPrintable(name));
        return;
    }
    player.setSource(QUrl("qrc:" + file));
    player.setLoopCount(loops);
    player.setVolume(volume);
    m_paused.remove(&player);
    updateMutes();
    player.play();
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
    for (QSoundEffect* player : std::as_const(m_singlePlayers)) {
        if (!holds(*player, name)) continue;
        m_paused.remove(player);
        player->stop();
    }
}

void AudioManager::playLoop(const QString& name, double volume)
{
    m_loopFade.stop();
    m_loopVolume = volume;
    startOn(m_loopPlayer, name, volume, QSoundEffect::Infinite);
}

void AudioManager::stopLoop(bool fadeOut)
{
    m_loopFade.stop();
    if (fadeOut && m_loopPlayer.isPlaying())
        m_loopFade = fadeLoopOut();
    else
        m_loopPlayer.stop();
}

Routine AudioManager::fadeLoopOut()
{
    for (double left = 1; left > 0; left -= clock().delta()) {
        m_loopPlayer.setVolume(left * m_loopVolume);
        co_await nextFrame();
    }
    m_loopPlayer.stop();
}

void AudioManager::setBackGroundMusic(const QString& track)
{
    if (m_backGroundMusic.isPlaying() && holds(m_backGroundMusic, track)) return;
    startOn(m_backGroundMusic, track, m_musicVolume, QSoundEffect::Infinite);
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
    while (m_musicVolume != target) {
        m_musicVolume = std::clamp(target, m_musicVolume - 0.05, m_musicVolume + 0.05);
        m_backGroundMusic.setVolume(m_musicVolume);
        co_await seconds(0.05);
    }
}

void AudioManager::pauseAll()
{
    for (QSoundEffect* player : findChildren<QSoundEffect*>())
        if (player->isPlaying()) m_paused.insert(player);
    updateMutes();
}

/** A loop has run on unheard, which nobody notices; a short sound has ended, so it comes anew. */
void AudioManager::unpauseAll()
{
    for (QSoundEffect* player : std::exchange(m_paused, {}))
        if (player->loopCount() != QSoundEffect::Infinite) player->play();
    updateMutes();
}

void AudioManager::setAudioToMute(bool mute)
{
    m_audioMute = mute;
    m_preferences.set("IsAudioMute", int(mute));
    updateMutes();
    emit muteChanged();
}

void AudioManager::setMusicToMute(bool mute)
{
    m_musicMute = mute;
    m_preferences.set("IsMusicMute", int(mute));
    updateMutes();
    emit muteChanged();
}

void AudioManager::updateMutes()
{
    for (QSoundEffect* player : findChildren<QSoundEffect*>()) {
        const bool mute = player == &m_backGroundMusic ? m_musicMute : m_audioMute;
        player->setMuted(mute || m_asleep || m_paused.contains(player));
    }
}
