#include "data/player_name.h"
#include "profile/change_name_dialog.h"
#include "profile/dialog_profile.h"
#include "support/stage.h"

#include <QTest>

class ProfileRulesTest : public QObject {
    Q_OBJECT

private slots:
    void names()
    {
        const std::pair<QString, QString> names[]
            = { { "Mina 7", "" }, { "Lucky Otter 123", "" }, { "نیلوفر ۱۲", "" }, { "ليلى", "" }, { "Çağla", "" },
                  { "", "enter_name" }, { "Guest", "invalid_format" }, { "Guest ", "invalid_format" },
                  { "Bot_1", "invalid_format" }, { "77", "invalid_format" }, { "Mina\n", "invalid_format" } };
        for (const auto& [name, flaw] : names)
            QCOMPARE(name + ChangeNameDialog::flawOf(name), name + flaw);
        QCOMPARE(typedName("\n ليلى ٥\n"), "ليلى 5");
    }

    void ages()
    {
        Stage stage;
        constexpr int day = 86400;
        const std::pair<int, QString> ages[] = { { 45 * day + 7200, "1 month and 15 days" }, { day + 5, "1 day and 5 sec" },
            { 60, "1 min" }, { 0, "0 years" } };
        for (const auto& [seconds, text] : ages)
            QCOMPARE(DialogProfile::generatePreciseTimeSpanString(stage.game, seconds).replace(u'\u00A0', ' '), text);
    }
};

QTEST_GUILESS_MAIN(ProfileRulesTest)
#include "profile_rules_test.moc"
