#include "engine/preferences.h"
#include "kit/audio_manager.h"
#include "kit/loading.h"
#include "support/sound_server.h"
#include "support/source_folder.h"
#include "support/stage.h"

#include <QDirIterator>
#include <QRegularExpression>
#include <QStandardPaths>
#include <QTest>

/** The players that hold a sound. Without a sound server it doesn't end by itself. */
static QList<SoundPlayer*> players(const AudioManager& sound, const QString& name)
{
    QList<SoundPlayer*> found;
    for (auto* player : sound.findChildren<SoundPlayer*>())
        if (player->playing().endsWith('/' + name + ".ogg")) found << player;
    return found;
}

/** What a mixer without a sound server makes of its players, piece by piece. */
static std::vector<OggSound::Sample> listen(Mixer& mixer, size_t count)
{
    const size_t piece = 441;
    std::vector<OggSound::Sample> heard(count);
    for (size_t done = 0; done < count; done += piece)
        mixer.mix(std::span(heard).subspan(done, std::min(piece, count - done)));
    return heard;
}

static float loudest(const std::vector<OggSound::Sample>& heard)
{
    float most = 0;
    for (const auto& [left, right] : heard)
        most = std::max({ most, std::abs(left), std::abs(right) });
    return most;
}

class SoundTest : public QObject {
    Q_OBJECT

private slots:
    void everyPlayedSoundExists()
    {
        static const QRegularExpression use("\\b(?:play|playLoop|playSpecial|PlaySound)\\(\"(\\w+)\"");
        int found = 0;
        QDirIterator files(inSource("src"), { "*.qml", "*.cpp" }, QDir::Files, QDirIterator::Subdirectories);
        while (files.hasNext()) {
            QFile file(files.next());
            QVERIFY(file.open(QIODevice::ReadOnly));
            for (const auto& match : use.globalMatch(file.readAll())) {
                ++found;
                QVERIFY2(QFile::exists(":/assets/sounds/" + match.captured(1) + ".ogg"), qPrintable(match.captured()));
            }
        }
        QVERIFY(found > 0);
    }

    void everyFileCanBeHeard()
    {
        Mixer mixer;
        SoundPlayer player(mixer, OggSound::Once, nullptr);
        const auto files = QDir(":/assets/sounds").entryInfoList();
        QVERIFY(!files.isEmpty());
        for (const auto& file : files) {
            player.play(file.filePath());
            QVERIFY2(loudest(listen(mixer, OggSound::rate)) > 0, qPrintable(file.fileName()));
        }
    }

    void aLoopHasNoGap()
    {
        Mixer mixer;
        SoundPlayer player(mixer, OggSound::Endless, nullptr);
        player.play(":/assets/sounds/SearchOppLoop.ogg");
        const size_t round = 2 * OggSound::rate;
        const auto heard = listen(mixer, 2 * round);
        for (size_t i = 0; i < round; ++i)
            QVERIFY2(std::abs(heard[i].left - heard[i + round].left) < 0.001F, qPrintable(QString::number(i)));
    }

    void soundsAddUpAndWait()
    {
        Mixer mixer;
        SoundPlayer once(mixer, OggSound::Once, nullptr), loop(mixer, OggSound::Endless, nullptr);
        const QString right = inSource("tests/kit/right.ogg"); // a tenth of a second at 0.5, on that side only
        const auto heard = [&] {
            const auto samples = listen(mixer, 882);
            return loudest({ samples.begin() + 441, samples.end() }); // a change is a glide
        };
        const auto isAbout = [](float value, float expected) { return std::abs(value - expected) < 0.03F; };
        once.play(right);
        const auto whole = listen(mixer, 8820);
        const auto end = std::ranges::find_if(whole.rbegin(), whole.rend(), [](auto sample) { return sample.right > 0.3F; });
        QVERIFY(std::abs(whole.rend() - end - 4410) < 100); // it is heard to its end
        QVERIFY(once.playing().isEmpty());

        once.play(right);
        loop.play(right);
        QVERIFY(isAbout(heard(), 1));
        QVERIFY(std::ranges::all_of(listen(mixer, 4410), [](auto sample) { return std::abs(sample.left) < 0.01F; }));
        QVERIFY(isAbout(heard(), 0.5));
        loop.setVolume(0.5);
        QVERIFY(isAbout(heard(), 0.25));

        once.play(right);
        loop.pause();
        QVERIFY(isAbout(heard(), 0.5));
        once.setMuted(true); // a short sound is then lost
        QCOMPARE(heard(), 0);
        once.setMuted(false);
        QCOMPARE(heard(), 0);
        loop.resume();
        QVERIFY(isAbout(heard(), 0.25));
        loop.stop();
        QCOMPARE(heard(), 0);

        QTest::ignoreMessage(QtWarningMsg, QRegularExpression("README.md isn't Ogg Vorbis"));
        once.play(inSource("tests/README.md"));
        QCOMPARE(heard(), 0);
        QVERIFY(once.playing().isEmpty());
    }

    void theOutputRestsAndMayComeBack()
    {
        SoundServer server;
        if (QStandardPaths::findExecutable("pulseaudio").isEmpty()) QSKIP("This machine has no PulseAudio.");
        Mixer mixer;
        mixer.start();
        SoundPlayer music(mixer, OggSound::Endless, nullptr);
        music.play(":/assets/sounds/Music.ogg");
        QTRY_VERIFY(server.isAtWork());
        music.pause();
        QTRY_VERIFY(!server.isAtWork());

        server.stop();
        const auto unheard = std::make_shared<OggSound>(":/assets/sounds/Click.ogg", OggSound::Once, 1);
        mixer.add(unheard);
        QTRY_COMPARE(unheard.use_count(), 1); // it isn't kept
        music.resume();
        server.start();
        QTRY_VERIFY(server.isAtWork());
    }

    void manySoundsTakeTurns()
    {
        Stage stage;
        auto& sound = stage.game.the<AudioManager>();
        sound.play("Dice");
        for (int i = 0; i < 7; ++i)
            sound.play("Click");
        QCOMPARE(players(sound, "Dice").size(), 1);
        sound.play("Star", 0.5);
        stage.pass(0.4);
        QCOMPARE(players(sound, "Star").size(), 0);
        stage.pass(0.2);
        QCOMPARE(players(sound, "Star").size(), 1);
        QCOMPARE(players(sound, "Dice").size(), 0); // the oldest had to go

        QTest::ignoreMessage(QtWarningMsg, "There is no sound \"Moo\"");
        sound.play("Moo");
    }

    void mutesHoldAtOnceAndInTheNextRun()
    {
        Stage stage;
        auto& sound = stage.game.the<AudioManager>();
        sound.setBackGroundMusic();
        sound.playLoop("Score");
        auto* music = players(sound, "Music").first();
        auto* loop = players(sound, "Score").first();

        sound.setAudioToMute(true);
        QVERIFY(loop->isMuted() && !music->isMuted());
        sound.play("Click");
        QVERIFY(players(sound, "Click").isEmpty());
        sound.setMusicToMute(true);
        sound.setAudioToMute(false);
        QVERIFY(!loop->isMuted() && music->isMuted());

        QCoreApplication::processEvents(); // preferences are written when the moment is over
        stage.game.the<Preferences>().waitUntilSaved();
        Game next({ stage.folder.path(), true });
        QVERIFY(next.the<AudioManager>().isMusicMute() && !next.the<AudioManager>().isAudioMute());
    }

    void everySoundWaitsDuringAPause()
    {
        Stage stage;
        auto& sound = stage.game.the<AudioManager>();
        sound.setBackGroundMusic();
        sound.play("Star");
        sound.play("Dice");
        sound.pauseAll();
        sound.pauseAll();
        sound.stop("Dice");
        sound.play("Click");
        QVERIFY(players(sound, "Music").first()->isPaused() && players(sound, "Star").first()->isPaused());
        QVERIFY(!players(sound, "Click").first()->isPaused());
        sound.unpauseAll();
        QVERIFY(!players(sound, "Music").first()->isPaused() && !players(sound, "Star").first()->isPaused());
        QVERIFY(players(sound, "Dice").isEmpty());
    }

    void laterFadeTakesOver()
    {
        Stage stage;
        auto& sound = stage.game.the<AudioManager>();
        sound.setBackGroundMusic();
        const auto* music = players(sound, "Music").first();
        sound.setVolumeBackGroundMusic(0.2);
        stage.pass(0.3);
        QVERIFY(music->volume() < 0.8 && music->volume() > 0.6);
        sound.setVolumeBackGroundMusic(1);
        stage.pass(2);
        QCOMPARE(music->volume(), 1.0);
        sound.setVolumeBackGroundMusic(0.2);
        stage.pass(2);
        QCOMPARE(music->volume(), 0.2);
    }

    void loopFadesOutAlone()
    {
        Stage stage;
        auto& sound = stage.game.the<AudioManager>();
        sound.playLoop("Score", 0.5);
        sound.stopLoop(true);
        stage.pass(0.5);
        QVERIFY(!players(sound, "Score").isEmpty());
        sound.playLoop("Chime"); // is not taken along
        stage.pass(2);
        QVERIFY(!players(sound, "Chime").isEmpty());
        sound.stopLoop(true);
        stage.pass(1.1);
        QVERIFY(players(sound, "Chime").isEmpty());
    }

    void loopAndMusicEndWithTheirScene()
    {
        Stage stage;
        auto& sound = stage.game.the<AudioManager>();
        auto& loading = stage.game.the<Loading>();
        loading.addScene("Menu", "Menu/MenuScene");
        sound.setBackGroundMusic();
        sound.playLoop("Chime");
        loading.loadScene("Menu"); // whatever was going on, as when the connection is lost for good
        stage.pass(1.1);
        QVERIFY(players(sound, "Music").isEmpty() && players(sound, "Chime").isEmpty());
    }
};

QTEST_MAIN(SoundTest)
#include "sound_test.moc"
