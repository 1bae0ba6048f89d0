#include "audio_manager.h"

#include "engine/clock.h"
#include "engine/preferences.h"

#include <QElapsedTimer>
#include <QFile>
#include <QGuiApplication>
#include <QThread>
#include <algorithm>

static QString fileOf(const QString& name)
{
    const QString file = ":/assets/sounds/" + name + ".wav";
    if (!QFile::exists(file)) qWarning("There is no sound \"%s\"", qPrintable(name));
    return file;
}

/**
 * Qt 6.4 may wait for itself for ever when it drops one sound while it is asked for another, and the game with it. So a
 * sound that was played once stays with the application.
 */
static void keep(const QUrl& file)
{
    QObject* application = QCoreApplication::instance();
    if (application->findChild<QSoundEffect*>(file.path(), Qt::FindDirectChildrenOnly)) return;
    auto* keeper = new QSoundEffect(application);
    keeper->setObjectName(file.path());
    keeper->setSource(file);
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
    updateMutes();
}

AudioManager::~AudioManager()
{
    // The program would never end if Qt were still reading a sound: its cache then waits for itself.
    const auto isLoading = [](const QSoundEffect* player) { return player->status() == QSoundEffect::Loading; };
    const auto players = QCoreApplication::instance()->findChildren<QSoundEffect*>();
    QElapsedTimer patience;
    patience.start();
    while (std::any_of(players.begin(), players.end(), isLoading) && patience.elapsed() < 2000) {
        QThread::msleep(1);
        QCoreApplication::sendPostedEvents(nullptr, QEvent::MetaCall);
    }
}

void AudioManager::startOn(QSoundEffect& player, const QString& name, double volume)
{
    const QUrl file("qrc" + fileOf(name));
    keep(file);
    player.setSource(file);
    player.setVolume(volume);
    m_cutOff.remove(&player);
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
        if (player->source().fileName() != name + ".wav") continue;
        m_cutOff.remove(player);
        player->stop();
    }
}

void AudioManager::playLoop(const QString& name, double volume)
{
    m_loopFade.stop();
    m_loopPlayer.setVolume(volume);
    m_loopPlayer.play(fileOf(name));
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
    for (QSoundEffect* player : findChildren<QSoundEffect*>()) {
        if (!player->isPlaying()) continue;
        player->stop();
        m_cutOff.insert(player);
    }
    m_loopPlayer.pause();
    m_backGroundMusic.pause();
}

void AudioManager::unpauseAll()
{
    for (QSoundEffect* player : std::exchange(m_cutOff, {}))
        player->play();
    m_loopPlayer.resume();
    m_backGroundMusic.resume();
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
    for (QSoundEffect* player : findChildren<QSoundEffect*>())
        player->setMuted(m_audioMute || m_asleep);
    m_loopPlayer.setMuted(m_audioMute || m_asleep);
    m_backGroundMusic.setMuted(m_musicMute || m_asleep);
}
