#include "support/view_stage.h"

#include <QQmlContext>
#include <QQmlPropertyMap>
#include <QTest>

class BonusRowTest : public QObject {
    Q_OBJECT

private slots:
    /** Only points that are gained count up, and only they earn the bonus with a cheer. */
    void anotherOpponentShowsAtOnce()
    {
        QQmlPropertyMap opponent;
        opponent.insert({ { "leftSectionScore", 20 }, { "gainedBonus", false }, { "turnedAway", false } });
        ViewStage stage;
        stage.view.rootContext()->setContextProperty("player", &opponent);
        QFile file(stage.folder.filePath("Row.qml"));
        QVERIFY(file.open(QIODevice::WriteOnly));
        file.write("import QtQuick\nimport Brisundal.Match\nBonusRow { me: player; opponent: player\n"
                   "board: QtObject { property int bonusThreshold: 63; property int bonusScore: 35 } }");
        file.close();
        QVERIFY(stage.show(file.fileName()));
        const QQuickItem* theirs = stage.find("their section");
        stage.pass(0.1);

        opponent.insert("leftSectionScore", 40);
        stage.pass(0.5);
        const int underway = theirs->property("sum").toInt();
        QVERIFY(underway > 20 && underway < 40);

        opponent.insert("turnedAway", true);
        opponent.insert({ { "leftSectionScore", 70 }, { "gainedBonus", true } });
        opponent.insert("turnedAway", false);
        QCOMPARE(theirs->property("sum"), 70);
        stage.pass(0.1);
        QCOMPARE(theirs->scale(), 1);
    }
};

QTEST_MAIN(BonusRowTest)
#include "bonus_row_test.moc"
