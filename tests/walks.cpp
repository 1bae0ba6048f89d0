#include "support/walk.h"

#include <QFileInfo>
#include <QLoggingCategory>

std::vector<KnownWalk>& KnownWalk::all()
{
    static std::vector<KnownWalk> walks;
    return walks;
}

bool KnownWalk::add(const QString& name, const std::function<void(Walk&)>& steps, Walk::Line line)
{
    all().push_back({ QFileInfo(line.file_name()).baseName(), name, steps });
    return true;
}

/** All walks in one program, which is linked once. The variable WALKS is a pattern for those to take: "FILE/NAME". */
class Walks : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        QCoreApplication::setApplicationVersion(BRISUNDAL_VERSION);
        QLoggingCategory::setFilterRules("*.info=false");
    }

    void walk_data()
    {
        QTest::addColumn<size_t>("index");
        const QRegularExpression wanted(qEnvironmentVariable("WALKS"));
        bool any = false;
        for (size_t index = 0; const KnownWalk& walk : KnownWalk::all()) {
            const QString name = walk.file + '/' + walk.name;
            if (wanted.match(name).hasMatch()) {
                QTest::newRow(qPrintable(name)) << index;
                any = true;
            }
            ++index;
        }
        QVERIFY2(any, "No walk has such a name");
    }

    void walk()
    {
        QFETCH(size_t, index);
        Walk::take(QTest::currentDataTag(), KnownWalk::all()[index].steps);
    }
};

QTEST_MAIN(Walks)
#include "walks.moc"
