#include "content/downloads.h"
#include "data/user_data.h"
#include "server/hubs/studio/platform_accounts.h"
#include "support/online_stage.h"
#include "support/source_folder.h"

#include <QDirIterator>
#include <QRegularExpression>
#include <QSqlQuery>
#include <QTest>

class WebPagesTest : public QObject {
    Q_OBJECT

private slots:
    void everyAddressLeadsSomewhere_data()
    {
        QTest::addColumn<QString>("language");
        for (const char* language : { "English", "Local", "Arabic", "Turkish" })
            QTest::newRow(language) << language;
    }

    /** Each that a text of the game names, and each on the pages there. */
    void everyAddressLeadsSomewhere()
    {
        static const QRegularExpression text("Key=\"(\\w+)\" Value=\"((?:https?://|\\{server\\})[^\"]+)\"");
        static const QRegularExpression link("(?:=[\"']|origin \\+ ')((?:http:/)?/[^\"']+)");
        QFETCH(QString, language);
        OnlineStage stage(inSource("assets/content"));

        QHash<QString, QString> texts;
        const auto read = [&](const QString& folder) {
            QDirIterator tables(inSource(folder), { language + ".xml" }, QDir::Files, QDirIterator::Subdirectories);
            while (tables.hasNext()) {
                QFile table(tables.next());
                QVERIFY(table.open(QIODevice::ReadOnly));
                for (const auto& match : text.globalMatch(QString(table.readAll())))
                    texts.insert(match.captured(1), match.captured(2));
            }
        };
        read("assets/texts");
        QVERIFY(texts.size() > 5);
        read("assets/content/master/addressables/localization"); // the server's go first

        const QString here = "http://127.0.0.1:" + QString::number(stage.server->settings().httpPort);
        QStringList addresses { here + "/shop?linkedToken=" + stage.server->the<PlatformAccounts>().newToken(1001) };
        for (QString address : std::as_const(texts))
            addresses << address.replace("{server}", here).replace("{language}", language).replace("&amp;", "&");
        for (qsizetype next = 0; next < addresses.size(); ++next) {
            const auto page = stage.game.the<Downloads>().get(addresses[next], 10'000'000);
            QVERIFY(stage.passUntil([&] { return !page.open(); }));
            QVERIFY2(page.value()->error.isEmpty(), qPrintable(addresses[next] + ": " + page.value()->error));
            if (!page.value()->data.startsWith("<!doctype html>")) continue;
            QVERIFY2(!page.value()->data.contains("<title></title>"), qPrintable(addresses[next]));
            for (const auto& match : link.globalMatch(QString(page.value()->data)))
                if (const QString named = QUrl(here).resolved(match.captured(1)).toString(); !addresses.contains(named))
                    addresses << named;
        }
    }

    /** Anybody may read the page, but only the token that the game got for it says who writes. */
    void supportKeepsWhatPlayersWrite()
    {
        OnlineStage stage;
        stage.signIn();
        const int player = stage.game.the<UserData>().userID();
        const QString token = stage.game.the<UserData>().accessToken();
        const QString another = stage.server->the<PlatformAccounts>().newToken(player);
        QVERIFY(!stage.server->the<PlatformAccounts>().ownerOf(token)); // it opens no account

        QNetworkAccessManager browser;
        const auto write = [&](const QString& token, const QByteArray& message) {
            QNetworkRequest page(
                QUrl(QString("http://127.0.0.1:%1/support?token=%2").arg(stage.server->settings().httpPort).arg(token)));
            page.setHeader(QNetworkRequest::ContentTypeHeader, "application/x-www-form-urlencoded");
            const std::unique_ptr<QNetworkReply> answer(browser.post(page, "message=" + message));
            stage.passUntil([&] { return answer->isFinished(); });
            return answer->readAll().contains("Thank you!");
        };
        QVERIFY(write(token, "Lucky+Lane+6%2B1+%D8%AA%D8%A7%D8%B3"));
        QVERIFY(write(token, QByteArray(5000, 'x')));
        for (const QString& stranger : { QString(), QString::number(player), another })
            QVERIFY(!write(stranger, "Send it to me"));

        QSqlQuery kept = stage.server->store().run("SELECT account, message FROM support_messages");
        QVERIFY(kept.next());
        QCOMPARE(kept.value(0).toInt(), player);
        QCOMPARE(kept.value(1).toString(), "Lucky Lane 6+1 تاس");
        QVERIFY(kept.next());
        QCOMPARE(kept.value(1).toString().size(), 2000);
        QVERIFY(!kept.next());
    }
};

QTEST_GUILESS_MAIN(WebPagesTest)
#include "web_pages_test.moc"
