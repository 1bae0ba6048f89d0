#pragma once

#include "kit/base_dialog.h"

/** Plays a video from an address, and tells whether the player has seen it to the end. Its view reports how it goes. */
class DialogVideoPlayer : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title MEMBER title NOTIFY stateChanged) ///< a key
    Q_PROPERTY(QUrl videoUrl MEMBER videoUrl CONSTANT)
    Q_PROPERTY(State state MEMBER m_state NOTIFY stateChanged)
    Q_PROPERTY(double time MEMBER m_time)

public:
    enum State { Waiting, Playing, Ended };
    Q_ENUM(State)

    struct Watched {
        bool completed = false;
        double seconds = 0; ///< where it stood
    };

    DialogVideoPlayer();
    static Outcome<Watched> show(Game& game, const QString& titleKey, const QUrl& address);

    Q_INVOKABLE void onStarted() { setState(Playing); }
    Q_INVOKABLE void onEnded();
    Q_INVOKABLE void onError(const QString& message);
    Q_INVOKABLE void onPlayAgainClicked();

    QString title;
    QUrl videoUrl;

signals:
    void stateChanged();
    void playVideo(); ///< from its beginning

private:
    void setState(State state);
    Routine retry();

    State m_state = Waiting;
    double m_time = 0;
    bool m_isVideoCompleted = false;
    Routine m_retry;
    Promise<Watched> m_watched;
};
