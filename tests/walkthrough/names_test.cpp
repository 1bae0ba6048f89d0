/*
 * Checks the rule for player names from two sides: fixed examples with the flaw each should have,
 * and random names, which must pass the same rule in every language.
 */
#include "data/localization.h"
#include "data/random_name.h"
#include "support/stage.h"
#include "walkthrough/set_name_dialog.h"
#include "wire/names.h"

#include <QtTest>

class NamesTest : public QObject {
    Q_OBJECT

private slots:
    void names_data();
    void names();
    void randomNamesAreTaken();
};

void NamesTest::names_data()
{
    QTest::addColumn<QString>("name");
    // The key of the message for the player; it is empty for a good name.
    QTest::addColumn<QString>("flaw");
    for (const char* good :
        { "Ada", "Ada Lovelace", "Ada   Lovelace 12 b", "روباه دلیر ۱۲", "Şen Tilki 7", "One two three" })
        QTest::newRow(good) << good << "";
    for (const char* bad : { "7 Ada", "A. Lovelace", "Ada-Lou", "Ada 🎲", "Ada\n", "One two three four" })
        QTest::newRow(bad) << bad << "invalid_format";
    QTest::newRow("nothing") << ""
                             << "enter_name";
}

void NamesTest::names()
{
    QFETCH(QString, name);
    QTEST(SetNameDialog::flawOf(name), "flaw");
}

/** By the dialog, and by servers, which take 20 letters. */
void NamesTest::randomNamesAreTaken()
{
    for (const auto& [table, language] : enumNames<Language>()) {
        Stage stage;
        stage.game.the<LocalizationManager>().setLanguage(language);
        stage.game.the<LocalizationManager>().loadSavedLocalization();
        QSet<QString> firstParts;
        // So many that each of the 16 first parts should turn up, which is counted below.
        for (int i = 0; i < 500; ++i) {
            const QString name = createRandomName(stage.game);
            QVERIFY2(SetNameDialog::flawOf(name).isEmpty() && name.size() <= 20, qPrintable(name));
            // Two words of letters and a number from 1 to 999 without a leading zero, in the
            // digits of the language.
            const QRegularExpression form(language == Language::Local ? QStringLiteral(R"(^\p{L}+ \p{L}+ [۱-۹][۰-۹]{0,2}$)")
                                                                      : QStringLiteral(R"(^\p{L}+ \p{L}+ [1-9]\d{0,2}$)"));
            QVERIFY2(form.match(name).hasMatch(), qPrintable(name));
            firstParts << name.section(' ', 0, 0);
        }
        QCOMPARE(firstParts.size(), 16);
    }
}

QTEST_MAIN(NamesTest)
#include "names_test.moc"
