#pragma once

#include <QQmlEngine>
#include <QThread>
#include <QUrl>
#include <QVideoSink>

/** One showing of a film, which ends with its thread. */
class Film : public QThread {
    Q_OBJECT

public:
    explicit Film(const QUrl& address)
        : m_address(address)
    {
    }

signals:
    void pictureChanged(const QVideoFrame& picture);
    void moved(double seconds); ///< it plays, and stands there
    void ended();
    void failed(const QString& message);

private:
    void run() override;

    const QUrl m_address;
};

/**
 * Plays a film from an address, on a thread of its own: Qt loads dozens of libraries for the first one and then waits for
 * the network, and no frame may wait for either.
 */
class FilmPlayer : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVideoSink* screen MEMBER
            m_screen) ///< of a `VideoOutput`: made before a film has moved, it would load those libraries itself

public:
    using QObject::QObject;
    ~FilmPlayer() override { stop(); }

    Q_INVOKABLE void play(const QUrl& address); ///< from its beginning
    Q_INVOKABLE void stop();

signals:
    void moved(double seconds);
    void ended();
    void failed(const QString& message);

private:
    Film* m_film = nullptr; // it may outlive the player, while it waits for the network
    QVideoSink* m_screen = nullptr;
};
