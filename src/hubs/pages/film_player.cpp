#include "film_player.h"

#include <QAudioOutput>
#include <QCoreApplication>
#include <QMediaPlayer>
#include <QVideoFrame>

/** Qt 6.4 prefers another one, which crashes where there is no sound device. */
static void chooseMediaBackend()
{
    if (!qEnvironmentVariableIsSet("QT_MEDIA_BACKEND")) qputenv("QT_MEDIA_BACKEND", "ffmpeg");
}
Q_CONSTRUCTOR_FUNCTION(chooseMediaBackend)

void Film::run()
{
    QAudioOutput sound;
    QVideoSink screen;
    QMediaPlayer player;
    player.setAudioOutput(&sound);
    player.setVideoSink(&screen);
    connect(&screen, &QVideoSink::videoFrameChanged, this, &Film::pictureChanged, Qt::DirectConnection);
    connect(&player, &QMediaPlayer::errorOccurred, [this](auto, const QString& message) { emit failed(message); });
    connect(&player, &QMediaPlayer::positionChanged, [&](qint64 position) {
        if (player.playbackState() == QMediaPlayer::PlayingState && position > 0) emit moved(double(position) / 1000);
    });
    connect(&player, &QMediaPlayer::mediaStatusChanged, [this](QMediaPlayer::MediaStatus status) {
        if (status == QMediaPlayer::EndOfMedia) emit ended();
    });
    player.setSource(m_address);
    if (player.error() == QMediaPlayer::NoError) player.play(); // else Qt 6.4 would count the seconds of no film
    exec();
}

void FilmPlayer::play(const QUrl& address)
{
    stop();
    if (address.isEmpty()) return;
    m_film = new Film(address);
    connect(m_film, &Film::pictureChanged, this, [this](const QVideoFrame& picture) {
        if (m_screen) m_screen->setVideoFrame(picture);
    });
    connect(m_film, &Film::moved, this, &FilmPlayer::moved);
    connect(m_film, &Film::ended, this, &FilmPlayer::ended);
    connect(m_film, &Film::failed, this, &FilmPlayer::failed);
    connect(m_film, &QThread::finished, m_film, &QObject::deleteLater);
    m_film->start();
}

void FilmPlayer::stop()
{
    if (!m_film) return;
    m_film->disconnect(this);
    m_film->quit();
    m_film = nullptr;
}
