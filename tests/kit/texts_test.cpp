#include "data/localization.h"
#include "data/network_time.h"
#include "data/service_url.h"
#include "engine/preferences.h"
#include "kit/convertor.h"
#include "kit/time_count_down.h"
#include "support/source_folder.h"
#include "support/stage.h"
#include "wire/names.h"

#include <QDirIterator>
#include <QFontDatabase>
#include <QGlyphRun>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QRawFont>
#include <QRegularExpression>
#include <QSignalSpy>
#include <QTest>
#include <QTextLayout>
#include <QXmlStreamReader>

static QByteArray item(const QByteArray& key, const QByteArray& text)
{
    return "<Item Key='" + key + "' Value='" + text + "'/>";
}

static QList<quint32> glyphsOf(const QString& text, const QFont& font)
{
    QTextLayout layout(text, font);
    layout.beginLayout();
    layout.createLine();
    layout.endLayout();
    QList<quint32> glyphs;
    for (const QGlyphRun& run : layout.glyphRuns())
        glyphs << run.glyphIndexes();
    return glyphs;
}

/** What a player sees: without the invisible characters that keep a piece of text in its own order. */
static QString visible(QString text)
{
    return text.remove(QRegularExpression("[\u2066-\u2069\u202C\u202D]")).replace(u'\u00A0', ' ');
}

class TextsTest : public QObject {
    Q_OBJECT

private:
    static QMap<QString, QString> table(Language language)
    {
        const QHash<QString, QString> all = builtInTexts(language);
        QMap<QString, QString> texts;
        for (auto text = all.begin(); text != all.end(); ++text)
            texts.insert(text.key(), *text);
        return texts;
    }

    /** The built-in ones and those that the local server sends. */
    static QMap<QString, QString> allTexts(Language language)
    {
        auto texts = table(language);
        QFile file(inSource("assets/content/master/addressables/localization/" + nameOf(language) + ".xml"));
        if (!file.open(QIODevice::ReadOnly)) qFatal("There is no %s", qPrintable(file.fileName()));
        QXmlStreamReader sent(&file);
        while (!sent.atEnd())
            if (sent.readNext() == QXmlStreamReader::StartElement && sent.name() == u"Item")
                texts.insert(sent.attributes().value("Key").toString(), sent.attributes().value("Value").toString());
        return texts;
    }

    static void speak(Game& game, Language language)
    {
        game.the<Preferences>().set("Lang", int(language));
        game.the<LocalizationManager>().loadSavedLocalization();
    }

private slots:
    void tablesSayTheSame()
    {
        static const QRegularExpression placeholder("\\{\\d\\}");
        auto placeholders = [](const QString& text) {
            QStringList found;
            for (const auto& match : placeholder.globalMatch(text))
                found << match.captured();
            found.sort();
            return found;
        };
        const auto english = allTexts(Language::English);
        auto usual = english;
        usual.removeIf([](const auto& text) { return text.key().contains('.'); });
        QVERIFY(usual.size() > 300);
        for (const auto& [name, language] : enumNames<Language>()) {
            auto texts = allTexts(language);
            for (const QString& key : texts.keys())
                QVERIFY2(english.contains(key.section('.', 0, 0)), qPrintable(key));
            texts.removeIf([](const auto& text) { return text.key().contains('.'); }); // forms that only this language needs
            QStringList missing;
            for (const QString& key : usual.keys())
                if (!texts.contains(key)) missing << key;
            QVERIFY2(missing.isEmpty(), qPrintable(name + " has no text for\n" + missing.join('\n')));
            for (auto text = texts.begin(); text != texts.end(); ++text) {
                QVERIFY2(!text->isEmpty(), qPrintable(text.key()));
                QVERIFY2(placeholders(*text) == placeholders(english[text.key()]), qPrintable(text.key()));
            }
        }
    }

    /**
     * Persian and Arabic look alike on a keyboard, but have different letters and digits. Those of English belong into
     * neither, but for placeholders and for texts that only hold a number, which the game reads.
     */
    void tablesUseTheirOwnLetters()
    {
        const std::pair<Language, QRegularExpression> foreign[] = {
            { Language::Local, QRegularExpression("[يىكة٠-٩]|[^{0-9][0-9]|[0-9][^}0-9]") },
            { Language::Arabic, QRegularExpression("[یکگچپژ۰-۹]|[^{0-9][0-9]|[0-9][^}0-9]") },
        };
        for (const auto& [language, letters] : foreign) {
            const auto texts = allTexts(language);
            for (auto text = texts.begin(); text != texts.end(); ++text)
                QVERIFY2(!text->contains(letters), qPrintable(text.key() + ": " + *text));
        }
    }

    /** A letter that it lacks comes from another font, and its whole line stands higher. */
    void theFontHasTheirLetters()
    {
        const QRawFont font(inSource("assets/fonts/brisundal_bold.ttf"), 20);
        QSet<QString> missing;
        for (const auto& [name, language] : enumNames<Language>())
            for (const QString& text : allTexts(language))
                for (const char32_t letter : text.toStdU32String())
                    if (letter != '\n' && !font.supportsCharacter(letter)) missing << QString::number(letter, 16);
        QCOMPARE(missing, QSet<QString>());
    }

    void tablesHoldWhatTheyCount()
    {
        const auto texts = table(Language::English);
        auto countIs = [&](const QString& count, const QString& series, int first) {
            const int end = first + texts[count].toInt();
            return end > first && texts.contains(series + QString::number(end - 1))
                && !texts.contains(series + QString::number(end));
        };
        QVERIFY(countIs("tip_count", "tip", 0));
        QVERIFY(countIs("new_user_tip_count", "new_user_tip", 0));
        QVERIFY(countIs("msg_groups_count", "msg_group_", 1));
        for (int group = 1; group <= texts["msg_groups_count"].toInt(); ++group)
            QVERIFY(countIs(QString("msg_group_%1_count").arg(group), QString("msg_group_%1_").arg(group), 1));
    }

    void everyUsedKeyHasItsText()
    {
        static const QRegularExpression uses[] = {
            QRegularExpression("(?:[Tt]exts|<LocalizationManager>\\(\\))\\.(?:of|getValue|tryGetValue)\\(\"(\\w+)\"[,)]"),
            QRegularExpression("\\.(?:message|title) = \"(\\w+)\"(?! \\+)"),
            QRegularExpression("\\blabel: \"(\\w+)\""),
            QRegularExpression("<Toast>\\(\\)\\.show\\(\"(\\w+)\""),
            QRegularExpression("buttons(?: =|:) [{\\[]([^{}\\]]*)[}\\]]"),
        };
        static const QRegularExpression word("\\w+");
        static const QRegularExpression comment("^\\s*(\\*|//|/\\*).*$", QRegularExpression::MultilineOption);
        const auto texts = table(Language::English);
        int found = 0;
        QStringList missing;
        QDirIterator files(inSource("src"), { "*.qml", "*.h", "*.cpp" }, QDir::Files, QDirIterator::Subdirectories);
        while (files.hasNext()) {
            QFile file(files.next());
            QVERIFY(file.open(QIODevice::ReadOnly));
            const QString code = QString(file.readAll()).remove(comment);
            for (const QRegularExpression& use : uses)
                for (const auto& match : use.globalMatch(code))
                    for (const auto& key : word.globalMatch(match.captured(1))) {
                        ++found;
                        if (!texts.contains(key.captured())) missing << file.fileName() + ": " + key.captured();
                    }
        }
        QVERIFY(found > 5);
        QVERIFY2(missing.isEmpty(), qPrintable("No text for\n" + missing.join('\n')));
    }

    /** An identifier that the server sends is the key of a name, in the game's texts or in those that it sends. */
    void whatTheServerSendsHasAName()
    {
        static const QRegularExpression identifier("\"identifier\": \"(\\w+)\"");
        static const QRegularExpression neverShown("^(Normal|first_ladder|ticket_duel_pack\\d)$");
        QSet<QString> names;
        QDirIterator files(inSource("server"), { "*.json" }, QDir::Files, QDirIterator::Subdirectories);
        while (files.hasNext()) {
            QFile file(files.next());
            QVERIFY(file.open(QIODevice::ReadOnly));
            for (const auto& match : identifier.globalMatch(QString(file.readAll())))
                if (!neverShown.match(match.captured(1)).hasMatch()) names << match.captured(1);
        }
        QVERIFY(names.contains("pirate_cove"));
        const auto texts = allTexts(Language::English);
        for (const QString& name : std::as_const(names))
            QVERIFY2(texts.contains(name), qPrintable("No text for " + name));
    }

    void findsTheTextOfAKey()
    {
        Stage stage;
        auto& texts = stage.game.the<LocalizationManager>();
        QCOMPARE(texts.getValue("yes"), "Yes");
        QCOMPARE(texts.getValue("  opp _turn "), "Opponent’s turn");
        QCOMPARE(texts.getValue(" no such key "), " no such key ");
        QCOMPARE(texts.getValue("no such key", ""), "");
        QVERIFY(!texts.tryGetValue("no such key"));
        QCOMPARE(texts.playerName(" Ada "), "Ada");
        QCOMPARE(texts.playerName("yes"), "yes");
        speak(stage.game, Language::Turkish);
        QCOMPARE(texts.playerName("Guest"), "Misafir");
        QCOMPARE(texts.playerName("guest"), "guest");
    }

    void liveTextsGoFirst()
    {
        Stage stage;
        auto& texts = stage.game.the<LocalizationManager>();
        QTest::ignoreMessage(QtWarningMsg, "liveLocalize duplicate key: yes");
        texts.loadLiveLocalizedText("<Data><Part>" + item("yes", "Yep") + "</Part>" + item("yes", "Sure&#10;!") + "</Data>");
        QCOMPARE(texts.getValue("yes"), "Sure\n!");
        QCOMPARE(texts.getValue("no"), "No");
        QVERIFY(texts.liveLocalizeLoaded());

        QTest::ignoreMessage(QtWarningMsg, QRegularExpression("Texts can't be read"));
        texts.loadLiveLocalizedText("<Data>" + item("yes", "Broken"));
        QCOMPARE(texts.getValue("yes"), "Sure\n!");

        texts.loadLiveLocalizedText("<Data/>");
        QCOMPARE(texts.getValue("yes"), "Yes");
    }

    void putsValuesIntoATextInOnePass()
    {
        Stage stage;
        auto& texts = stage.game.the<LocalizationManager>();
        texts.loadLiveLocalizedText(item("score", "{0}: {1}, {0}! {2}"));
        QCOMPARE(texts.of("score", { "{1}", 1234567 }), "{1}: 1,234,567, {1}! {2}");
        QCOMPARE(texts.of("score"), "{0}: {1}, {0}! {2}");
        QCOMPARE(visible(texts.of("score", { "علی", 2.5 })), "علی: 2.5, علی! {2}");
        speak(stage.game, Language::Local);
        QCOMPARE(visible(texts.of("score", { "Ada 7", 12 })), "Ada 7: ۱۲, Ada 7! {2}");
    }

    void writesNumbersAndTimes_data()
    {
        QTest::addColumn<int>("language");
        QTest::addColumn<QString>("number"); // 1234567
        QTest::addColumn<QString>("timer"); // 12 h 5 min 9 s
        QTest::addColumn<QString>("days"); // 2 days 3 hours
        QTest::addColumn<QString>("unit"); // 2 hours and a bit
        QTest::newRow("English") << 0 << "1,234,567"
                                 << "12 : 05 : 09"
                                 << "2 days"
                                 << "2 hours";
        QTest::newRow("Persian") << 1 << "۱٬۲۳۴٬۵۶۷"
                                 << "۱۲ : ۰۵ : ۰۹"
                                 << "۲ روز"
                                 << "۲ ساعت";
        QTest::newRow("Arabic") << 2 << "١٬٢٣٤٬٥٦٧"
                                << "١٢ : ٠٥ : ٠٩"
                                << "يومين"
                                << "ساعتين";
        QTest::newRow("Turkish") << 3 << "1.234.567"
                                 << "12 : 05 : 09"
                                 << "2 gün"
                                 << "2 saat";
    }
    void writesNumbersAndTimes()
    {
        QFETCH(int, language);
        Stage stage;
        speak(stage.game, Language(language));
        const auto& texts = stage.game.the<LocalizationManager>();
        QTEST(visible(texts.number(1234567)), "number");
        QTEST(visible(texts.secToStringWithDetail(12 * 3600 + 5 * 60 + 9)), "timer");
        QTEST(visible(texts.secToStringWithDetail(51 * 3600)), "days");
        QTEST(visible(texts.secToString(7300)), "unit");
        QVERIFY(!texts.secToStringWithDetail(7300).contains(' ') && !texts.secToString(7300).contains(' ')); // in one line
    }

    void wordsAgreeWithTheirNumber()
    {
        Stage stage;
        auto& texts = stage.game.the<LocalizationManager>();
        const std::tuple<Language, int, const char*> amounts[] = {
            { Language::English, 1, "1 gem" },
            { Language::English, 1250, "1,250 gems" },
            { Language::Turkish, 1, "1 elmas" },
            { Language::Arabic, 1, "جوهرة واحدة" },
            { Language::Arabic, 2, "جوهرتان" },
            { Language::Arabic, 5, "٥ جواهر" },
            { Language::Arabic, 50, "٥٠ جوهرة" },
            { Language::Arabic, 103, "١٠٣ جواهر" },
        };
        for (const auto& [language, number, text] : amounts) {
            speak(stage.game, language);
            QCOMPARE(visible(texts.amount(number, "gem")), text);
        }
        speak(stage.game, Language::English);
        QCOMPARE(texts.of("daily_mission_2", { 1 }), "Win one game.");
        QCOMPARE(texts.of("daily_mission_2", { 3 }), "Win 3 games.");

        // The server's own texts know no such forms, and may be bare words.
        texts.loadLiveLocalizedText("<Data>" + item("gem", "jewels") + item("ago", "before") + "</Data>");
        QCOMPARE(visible(texts.amount(1, "gem")), "1 jewels");
        QCOMPARE(visible(texts.around("ago", { texts.secToString(7200) })), "2 hours before");
    }

    void choosesTheUnitOfATime()
    {
        Stage stage;
        const auto& texts = stage.game.the<LocalizationManager>();
        const std::tuple<int, const char*, const char*> times[] = {
            { 0, "00 : 00", "0 sec" },
            { 59, "00 : 59", "59 sec" },
            { 60, "01 : 00", "1 min" },
            { 3599, "59 : 59", "59 min" },
            { 3600, "01 : 00 : 00", "1 hour" },
            { 86399, "23 : 59 : 59", "23 hours" },
            { 86400, "1 day", "1 day" },
        };
        for (const auto& [seconds, timer, unit] : times) {
            QCOMPARE(visible(texts.secToStringWithDetail(seconds)), timer);
            QCOMPARE(visible(texts.secToString(seconds)), unit);
        }
    }

    void remembersTheLanguage()
    {
        Stage stage;
        auto& texts = stage.game.the<LocalizationManager>();
        QSignalSpy chosen(&texts, &LocalizationManager::languageChosen);
        QSignalSpy loaded(&texts, &LocalizationManager::languageLoaded);

        texts.setLanguage(Language::Arabic);
        QCOMPARE(chosen.count(), 1);
        QCOMPARE(texts.getCurrentLanguage(), Language::English); // until the game is loaded anew
        QVERIFY(texts.loadSavedLocalization());
        QVERIFY(texts.rightToLeft());
        QVERIFY(!texts.loadSavedLocalization());
        QCOMPARE(loaded.count(), 1);

        QVERIFY(!texts.setRouterLocalization("local")); // no such name
        QVERIFY(!texts.isLocalAvailable());
        QVERIFY(texts.setRouterLocalization("Local"));
        QVERIFY(!texts.setRouterLocalization("Local"));
        QVERIFY(texts.isLocalAvailable());

        stage.game.the<Preferences>().set("Lang", 7);
        QVERIFY(texts.loadSavedLocalization());
        QCOMPARE(texts.getCurrentLanguage(), Language::English);
    }

    void onlyOurOwnPagesGetTheToken()
    {
        const std::pair<const char*, const char*> addresses[] = {
            { "https://play.example/{language}?t={token}", "https://play.example/Arabic?t=a%2Fb%20c" },
            { "https://play.example:444/?t={token}", "https://play.example:444/?t=a%2Fb%20c" },
            { "http://play.example/?t={token}", "http://play.example/?t=" },
            { "https://other.example/?t={token}", "https://other.example/?t=" },
            { "https://play.example@other.example/?t={token}", "https://play.example@other.example/?t=" },
            { "https://play.example.{token}.other.example/", "https://play.example..other.example/" },
        };
        for (const auto& [address, page] : addresses)
            QCOMPARE(prepareServiceURL(address, Language::Arabic, "a/b c", { "play.example" }), QUrl(page));
    }

    void viewsFollowTheLanguage()
    {
        Stage stage;
        QQmlEngine engine;
        stage.game.hangOn(engine);
        QQmlComponent component(&engine);
        component.setData(R"(
            import QtQml
            import Brisundal.Data
            QtObject {
                property string text: Texts.of("required_level", 5)
                property string number: Texts.number(1000)
                property bool mirrored: Texts.rightToLeft
            })",
            {});
        const std::unique_ptr<QObject> view(component.create());
        QVERIFY2(view, qPrintable(component.errorString()));
        QCOMPARE(view->property("text"), "Reach level 5 to open this.");

        speak(stage.game, Language::Arabic);
        QVERIFY(view->property("text").toString().contains("٥"));
        QCOMPARE(visible(view->property("number").toString()), "١٬٠٠٠");
        QCOMPARE(view->property("mirrored"), true);

        auto& texts = stage.game.the<LocalizationManager>();
        texts.loadLiveLocalizedText(item("required_level", "!"));
        QCOMPARE(view->property("text"), "!");
    }

    void countsDown()
    {
        Stage stage;
        auto& time = stage.game.the<NetworkTime>();
        time.updateTime(1'700'000'000'000);
        auto& countDown = stage.game.add(std::make_unique<TimeCountDown>());
        QSignalSpy finished(&countDown, &TimeCountDown::finished);
        QSignalSpy running(&countDown, &TimeCountDown::runningChanged);

        countDown.setTargetTime(time.now().addSecs(-5));
        stage.pass(1);
        QCOMPARE(countDown.text(), "");
        QCOMPARE(finished.count(), 0);

        countDown.setTargetTime(time.now().addSecs(90));
        QCOMPARE(visible(countDown.text()), "01 : 30");
        countDown.setProperty("label", "to_end");
        stage.pass(31.5);
        QCOMPARE(visible(countDown.text()), "Ends in 00 : 59");
        speak(stage.game, Language::Local);
        QCOMPARE(visible(countDown.text()), "تا پایان ۰۰ : ۵۹");
        stage.pass(70);
        QCOMPARE(countDown.text(), "");
        QCOMPARE(finished.count(), 1);
        QCOMPARE(running.count(), 2);

        time.updateTime(1'700'000'000'300);
        const QDateTime soon = time.now().addMSecs(900); // in the middle of a second: not before it, and once
        countDown.setTargetTime(soon);
        stage.pass(0.8);
        QCOMPARE(visible(countDown.text()), "تا پایان ۰۰ : ۰۱");
        for (int again = 0; again < 2; ++again) {
            stage.pass(0.15);
            QCOMPARE(finished.count(), 2);
            countDown.setTargetTime(soon);
        }
    }

    void counterRunsToItsTarget()
    {
        Stage stage;
        auto& counter = stage.game.add(std::make_unique<Convertor>());
        counter.setProperty("max", 1000);
        QSignalSpy finished(&counter, &Convertor::finished);

        counter.changeTo(5000);
        double last = 0;
        for (; !finished.count(); stage.pass(1 / 60.0)) {
            QVERIFY(counter.current() >= last && counter.current() < 1000);
            last = counter.current();
        }
        QCOMPARE(counter.current(), 1000.0);
        counter.changeDelta(-400);
        stage.pass(3);
        QCOMPARE(counter.ratio(), 0.6);
        QCOMPARE(counter.text(), "600");
    }

    /** As in the word for golden. Arabic has dots there, and another letter for a last one without. */
    void aLastPersianYehHasNoDots()
    {
        for (const char* weight : { "bold", "medium" }) {
            const int font = QFontDatabase::addApplicationFont(inSource("assets/fonts/brisundal_%1.ttf").arg(weight));
            const QFont letters(QFontDatabase::applicationFontFamilies(font).value(0));
            QCOMPARE(glyphsOf("طلایی", letters), glyphsOf("طلايى", letters));
            QVERIFY(glyphsOf("طلایی", letters) != glyphsOf("طلايي", letters));
        }
    }
};

QTEST_MAIN(TextsTest)
#include "texts_test.moc"
