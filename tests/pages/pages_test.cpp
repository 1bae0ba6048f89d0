#include "kit/dialog_manager.h"
#include "pages/dialog_video_player.h"
#include "pages/film_player.h"
#include "pages/web_view_dialog.h"
#include "support/stage.h"

#include <QSignalSpy>
#include <QTest>

class PagesTest : public QObject {
    Q_OBJECT

private slots:
    void anAddressIsOnTheWebOrAShippedPage()
    {
        const QTemporaryDir folder;
        QDir(folder.path()).mkpath("shipped/help");
        for (const char* name : { "shipped/help/page.html", "shipped/help/page.js", "secret.html" })
            QVERIFY(QFile(folder.filePath(name)).open(QIODevice::WriteOnly));
        const auto page = [&](const QString& address) {
            return WebViewDialog::pageOf(address, folder.filePath("shipped"), folder.filePath("copies"));
        };
        QCOMPARE(page("https://a.example/b c").toEncoded(), "https://a.example/b%20c");
        QCOMPARE(page("help/page.html"), QUrl::fromLocalFile(folder.filePath("copies/help/page.html")));
        QVERIFY(QFile::exists(folder.filePath("copies/help/page.js")));
        for (const QString& address :
            QStringList { "../secret.html", "help/../../secret.html", folder.filePath("secret.html"),
                "file://" + folder.filePath("secret.html"), "httpx://a/b.html", "help/none.html", "" })
            QCOMPARE(page(address), QUrl());
    }

    void aFilmThatIsMissingNeverMoves()
    {
        FilmPlayer player;
        QSignalSpy failures(&player, &FilmPlayer::failed), moves(&player, &FilmPlayer::moved);
        player.play(QUrl("file:///none.webm"));
        QVERIFY(failures.wait(60'000));
        QVERIFY(!moves.wait(1500));
    }

    void aPageSendsMessagesAndNoQueryIsLogged()
    {
        WebViewDialog dialog;
        QSignalSpy messages(&dialog, &WebViewDialog::messageReceived);
        QVERIFY(!dialog.mayNavigateTo(QUrl("file:///etc/passwd")) && !dialog.mayNavigateTo(QUrl("brisundal:won%20it")));
        QCOMPARE(messages.value(0).value(0), "won it");
        QTest::ignoreMessage(QtInfoMsg, "[WebView] CallOnLoaded[https://a.example/b]");
        dialog.log("CallOnLoaded", "https://a.example/b?token=secret");
    }

    void aVideoIsTriedAgainOnlyWhileItsDialogIsOpen()
    {
        Stage stage;
        const auto watched = DialogVideoPlayer::show(stage.game, "rate", {});
        auto& dialog = *stage.game.the<DialogManager>().opened<DialogVideoPlayer>();
        dialog.closeTime = 5;
        QSignalSpy tries(&dialog, &DialogVideoPlayer::playVideo);
        dialog.onError("no film");
        stage.pass(1.5);
        dialog.onError("no film");
        dialog.close();
        stage.pass(3);
        QCOMPARE(tries.size(), 1);
        QVERIFY(!watched.value()->completed);
    }
};

QTEST_GUILESS_MAIN(PagesTest)
#include "pages_test.moc"
