#include "engine/preferences.h"
#include "kit/audio_manager.h"
#include "support/source_folder.h"
#include "support/stage.h"

#include <QDirIterator>
#include <QRegularExpression>
#include <QTest>

/** The players that hold a sound. Without a sound device they never end by themselves. */
static QList<QSoundEffect*> players(const AudioManager& sound, const QString& name)
{
    QList<QSoundEffect*> found;
    for (auto* player : sound.findChildren<QSoundEffect*>())
        if (player->source().fileName() == name + ".wav") found << player;
    return found;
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
                QVERIFY2(QFile::exists(":/assets/sounds/" + match.captured(1) + ".wav"), qPrintable(match.captured()));
            }
        }
        QVERIFY(found > 0);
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
        QVERIFY(players(sound, "Click").first()->isMuted());
        sound.setMusicToMute(true);
        sound.setAudioToMute(false);
        QVERIFY(!loop->isMuted() && music->isMuted());

        QCoreApplication::processEvents(); // preferences are written when the moment is over
        stage.game.the<Preferences>().waitUntilSaved();
        Game next({ stage.folder.path(), true });
        QVERIFY(next.the<AudioManager>().isMusicMute() && !next.the<AudioManager>().isAudioMute());
    }

    void pauseSilencesWhatIsPlaying()
    {
        Stage stage;
        auto& sound = stage.game.the<AudioManager>();
        sound.setBackGroundMusic();
        sound.play("Star");
        sound.play("Dice");
        sound.pauseAll();
        sound.pauseAll();
        players(sound, "Star").first()->stop(); // as it has ended meanwhile, unheard
        sound.stop("Dice");
        sound.play("Click");
        QVERIFY(players(sound, "Music").first()->isMuted());
        QVERIFY(!players(sound, "Click").first()->isMuted());
        sound.unpauseAll();
        QVERIFY(!players(sound, "Music").first()->isMuted());
        QVERIFY(players(sound, "Star").first()->isPlaying());
        QVERIFY(!players(sound, "Dice").first()->isPlaying());
    }

    void laterFadeTakesOver()
    {
        Stage stage;
        auto& sound = stage.game.the<AudioManager>();
        auto volume = [&] { // of players that hold no sound: without a device only these tell it
            float least = 1;
            for (auto* player : sound.findChildren<QSoundEffect*>())
                least = std::min(least, player->volume());
            return least;
        };
        sound.setVolumeBackGroundMusic(0.2);
        stage.pass(0.3);
        QVERIFY(volume() < 0.8f && volume() > 0.6f);
        sound.setVolumeBackGroundMusic(1);
        stage.pass(2);
        QCOMPARE(volume(), 1.0f);
        sound.setVolumeBackGroundMusic(0.2);
        stage.pass(2);
        QCOMPARE(volume(), 0.2f);
    }

    void loopFadesOutAlone()
    {
        Stage stage;
        auto& sound = stage.game.the<AudioManager>();
        sound.playLoop("Score", 0.5);
        const auto* loop = players(sound, "Score").first();
        sound.stopLoop(true);
        stage.pass(0.5);
        QVERIFY(loop->isPlaying());
        sound.playLoop("Chime"); // is not taken along
        stage.pass(2);
        QVERIFY(loop->isPlaying());
        sound.stopLoop(true);
        stage.pass(1.1);
        QVERIFY(!loop->isPlaying());
    }
};

QTEST_MAIN(SoundTest)
#include "sound_test.moc"
