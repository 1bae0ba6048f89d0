/*
 * Collects the walks of all linked files and runs each as a row of one test. Walks are added to a
 * shared list, filtered by name, and taken by their index in that list.
 */
#include "support/walk.h"

#include <QFileInfo>
#include <QLoggingCategory>

std::vector<KnownWalk>& KnownWalk::all()
{
    // Made on the first call, so walks can be added while other files' statics are still being
    // initialized, in whatever order.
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

    static QString nameOf(const KnownWalk& walk) { return walk.file + '/' + walk.name; }

    static bool isWanted(const KnownWalk& walk)
    {
        // Read once. An unset variable gives an empty pattern, which matches every walk; otherwise
        // a part of the name is enough.
        static const QRegularExpression wanted(qEnvironmentVariable("WALKS"));
        return wanted.match(nameOf(walk)).hasMatch();
    }

private slots:
    void initTestCase()
    {
        QCoreApplication::setApplicationVersion(BRISUNDAL_VERSION);
        QLoggingCategory::setFilterRules("*.info=false");
        // Here it ends the program
        QVERIFY2(std::ranges::any_of(KnownWalk::all(), isWanted), "No walk of this name is built: scripts/build walks");
    }

    void walk_data()
    {
        QTest::addColumn<size_t>("index");
        for (size_t index = 0; const KnownWalk& walk : KnownWalk::all()) {
            if (isWanted(walk)) QTest::newRow(qPrintable(nameOf(walk))) << index;
            // Unwanted walks are counted too, since the index refers to the whole list.
            ++index;
        }
    }

    void walk()
    {
        QFETCH(size_t, index);
        Walk::take(QTest::currentDataTag(), KnownWalk::all()[index].steps);
    }
};

QTEST_MAIN(Walks)
#include "walks.moc"
