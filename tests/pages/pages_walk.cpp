#include "pages/dialog_rate.h"
#include "pages/dialog_video_player.h"
#include "pages/info_dialog.h"
#include "support/source_folder.h"
#include "support/walk.h"

#include <QTcpServer>

WALK(aPlayerGivesStars)
{
    walk.start({ .language = Language::Local });
    DialogRate::setShowRate(walk.game());
    for (int times = 0; times < 2; ++times)
        DialogRate::showIfWanted(walk.game());
    walk.tap("rating > ok");
    walk.see("please_rate");
    walk.back();
    walk.tap("star5");
    walk.picture("five stars");
    walk.tap("rating > ok");
    walk.gone("rating");
    walk.see("menu");
    QCOMPARE(walk.openedLinks(), QStringList("market://details?id=com.brisundal.game"));
    QCOMPARE(walk.record().setting("Rating", "stars"), "5");
}

WALK(aVideoPlaysToItsEnd)
{
    walk.start();
    const QUrl film = QUrl::fromLocalFile(inSource("tests/pages/film.webm"));
    const auto watched = DialogVideoPlayer::show(walk.game(), "tutorial_video_player_title", film);
    walk.seeInRealTime("again");
    walk.picture("ended");
    walk.tap("video > close");
    QVERIFY(watched.value()->completed);
}

WALK(aVideoWhoseServerStaysSilentHoldsNothingUp)
{
    walk.start();
    QTcpServer silent;
    silent.listen(QHostAddress::LocalHost);
    const QUrl film(QString("http://127.0.0.1:%1/film.webm").arg(silent.serverPort()));
    DialogVideoPlayer::show(walk.game(), "tutorial_video_player_title", film);
    QVERIFY(silent.waitForNewConnection(60'000));
    walk.tap("video > close");
    walk.gone("video");
}

WALK(slidesThatDontComeCanBeClosed)
{
    walk.start();
    InfoDialog::show(walk.game(), GameplayInfoType(-1)); // no content has them
    walk.see("page_not_loaded");
    walk.tap("slides > close");
    walk.gone("slides");
}
