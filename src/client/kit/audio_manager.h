#pragma once

#include "engine/component.h"
#include "mixer.h"
#include "sound_player.h"

class Preferences;

/**
 * All sound of the game. Screens play it by name, the name of a file in assets/sounds: `Sound.play("Click")`.
 *
 * Short sounds take turns on a few players, so that many at once cut off the oldest. Beside them there are one loop and
 * the music, which end with their scene at the latest. On a device without sound all of this is silent and nothing fails.
 * Nothing in the game may wait for the end of a sound, as that may come late or early.
 */
class AudioManager : public Component {
    Q_OBJECT
    QML_NAMED_ELEMENT(Sound)
    QML_SINGLETON
    Q_PROPERTY(bool audioMute READ isAudioMute WRITE setAudioToMute NOTIFY muteChanged)

public:
    explicit AudioManager(Game& game);
    static AudioManager* create(QQmlEngine* engine, QJSEngine*) { return singleFor<AudioManager>(engine); }

    Q_INVOKABLE void play(const QString& name, double delay = 0, double volume = 1);
    Q_INVOKABLE void playProgressHit(); ///< has its own player: rewards that land in a row ring as one
    Q_INVOKABLE void playSpecial(const QString& name); ///< never cut off by others
    Q_INVOKABLE void stop(const QString& name);

    Q_INVOKABLE void playLoop(const QString& name, double volume = 1);
    Q_INVOKABLE void stopLoop(bool fadeOut = false);

    Q_INVOKABLE void setBackGroundMusic(const QString& track = "Music"); ///< goes on if that track is playing
    Q_INVOKABLE void stopBackGroundMusic();
    Q_INVOKABLE void setVolumeBackGroundMusic(double volume); ///< glides there; a later call takes over

    /** For a video or an advertisement: all sounds then go on where they stopped. */
    Q_INVOKABLE void pauseAll();
    Q_INVOKABLE void unpauseAll();

    bool isAudioMute() const { return m_audioMute; }
    void setAudioToMute(bool mute);
    bool isMusicMute() const { return m_musicMute; }
    void setMusicToMute(bool mute);

signals:
    void muteChanged();

private:
    void startOn(SoundPlayer& player, const QString& name, double volume);
    void updateMutes();
    Routine playLater(QString name, double delay, double volume);
    Routine fadeLoopOut();
    Routine fadeMusic(double target);

    Routine m_loopFade;
    Routine m_musicFade;
    Preferences& m_preferences;
    Mixer m_mixer;
    QList<SoundPlayer*> m_singlePlayers; // the next one is the first
    SoundPlayer m_progressHitPlayer { m_mixer, OggSound::Once, this };
    SoundPlayer m_specialPlayer { m_mixer, OggSound::Once, this };
    SoundPlayer m_loopPlayer { m_mixer, OggSound::Endless, this };
    SoundPlayer m_backGroundMusic { m_mixer, OggSound::Endless, this };
    bool m_audioMute;
    bool m_musicMute;
    bool m_asleep = false; // the application is in the background
};
