/*
 * Shows each sample under src once per variant and language on a stage of its own, and fails that
 * row with a list of all it found. The rows come from the sample files, crossed with their
 * variants and the language names, after SAMPLES has narrowed each of the three. For each row the
 * warnings come first in the list, then a walk down the item tree from the window's content item
 * adds the rest. The walk carries along the part of the scene that can be seen, and measures text
 * and controls in scene coordinates, so that the scale of every ancestor counts.
 */
#include "support/source_folder.h"
#include "support/view_stage.h"
#include "support/warnings.h"

#include "wire/names.h"

#include <QDirIterator>
#include <QJSValue>
#include <QQuickItem>
#include <QtTest>

/**
 * Every view that has a sample (NAME.sample.qml beside it), in every language: no warnings, no text that is cut off or too
 * small to read, no control too small for a finger. A picture of each is saved in the folder "pictures" of the build.
 * The variable SAMPLES narrows it down, as scripts/sample does.
 */
class SamplesTest : public QObject {
    Q_OBJECT

private slots:
    void initTestCase();
    void views_data();
    void views();
};

// ---- what a player would stumble over

static constexpr double leastLetters = 26; // on the canvas, which is 1080 wide

static bool paints(const QQuickItem& item)
{
    const auto kinds = { "QQuickRectangle", "RoundedBox", "PlateBody", "QQuickImageBase" };
    return std::ranges::any_of(kinds, [&](const char* kind) { return item.inherits(kind); });
}

/** Where a text's letters are, wherever its alignment puts them. */
static QRectF letters(const QQuickItem& text)
{
    // A box 300 wide with letters 100 wide, centred, puts them at (300 - 100) * 0.5 = 100. Letters
    // wider than their box get a negative offset: 140 in 100 start at -20 and stick out on both
    // sides.
    const QSizeF size(text.property("contentWidth").toDouble(), text.property("contentHeight").toDouble());
    const int across = text.property("effectiveHorizontalAlignment").toInt();
    const int down = text.property("verticalAlignment").toInt();
    const double x = across & Qt::AlignRight ? 1 : across & Qt::AlignHCenter ? 0.5 : 0;
    const double y = down & Qt::AlignBottom ? 1 : down & Qt::AlignVCenter ? 0.5 : 0;
    return { QPointF((text.width() - size.width()) * x, (text.height() - size.height()) * y), size };
}

// Gives the first fault only, or an empty string when there is none. Room is in scene coordinates,
// as is what is drawn.
static QString faultOfText(const QQuickItem& text, const QRectF& room)
{
    // The font info has the size that was resolved, also after the text has shrunk to fit. A unit
    // square mapped to the scene gives the scale: 40 pixels at 0.6 are seen as 24, which is too
    // small.
    const double size = text.property("fontInfo").value<QJSValue>().property("pixelSize").toNumber();
    const double seen = size * text.mapRectToScene({ 0, 0, 1, 1 }).height();
    if (seen < leastLetters - 0.5) return QString("is too small to read: %1").arg(seen);
    const QRectF drawn = text.mapRectToScene(letters(text));
    const double slack = 2;
    if (text.property("truncated").toBool()) return "is cut off";
    // Both must hold, since an ancestor's scale enlarges what is drawn but not the width. Letters
    // of 90 in a box of 100, enlarged 1.5 times by a parent, are drawn 135 wide and still fit.
    if (drawn.width() > text.width() * text.scale() + slack
        && text.property("contentWidth").toDouble() > text.width() + slack)
        return "is wider than its box";
    if (text.property("contentHeight").toDouble() > text.height() + slack) return "is higher than its box";
    if (!room.adjusted(-slack, -slack, slack, slack).contains(drawn)) return "leaves the screen";
    const QQuickItem* plate = text.parentItem();
    // The climb also ends at an ancestor with more than two children. If that one paints nothing,
    // there is no plate to compare with.
    while (plate && !paints(*plate) && !plate->inherits("QQuickFlickable") && plate->childItems().size() <= 2)
        plate = plate->parentItem(); // what scrolls may be larger than its plate
    if (plate && paints(*plate)
        && !plate->mapRectToScene(plate->boundingRect()).adjusted(-slack, -slack, slack, slack).contains(drawn))
        return "is larger than what it stands on";
    return {};
}

// Sets the margin only when a tap handler is found, so the caller must start it at 0. Handlers are
// no items: they are among children(), not childItems().
static bool isTouched(const QQuickItem& item, double& margin)
{
    for (const char* type : { "QQuickAbstractButton", "QQuickTextField", "QQuickSlider" })
        if (item.inherits(type)) return true;
    for (const QObject* child : item.children())
        if (child->inherits("QQuickTapHandler")) {
            margin = child->property("margin").toDouble();
            return true;
        }
    return false;
}

// Room is a copy, so what one branch clips doesn't narrow its siblings, while all add to the same
// list.
static void findFaults(const QQuickItem& item, QRectF room, QStringList& faults)
{
    // An item with no opacity still counts as visible for Qt, hence the second test. Returning
    // here leaves out its whole subtree.
    if (!item.isVisible() || item.opacity() < 0.01) return;
    const bool scrolls = item.inherits("QQuickFlickable") || item.inherits("QQuickPathView");
    if (scrolls)
        room = QRectF(-1e6, -1e6, 2e6, 2e6); // what is outside can be reached
    else if (item.clip())
        room &= item.mapRectToScene(item.boundingRect());

    if (item.inherits("QQuickText") && !item.property("text").toString().isEmpty()) {
        const QString fault = faultOfText(item, room);
        if (!fault.isEmpty()) faults << QString("\"%1\" %2").arg(item.property("text").toString(), fault);
    }
    double margin = 0;
    // The margin counts on both sides: 100 wide with a margin of 25 makes 150 and passes, with 20
    // it makes 140 and fails. Disabled controls are not measured.
    if (isTouched(item, margin) && item.isEnabled()) {
        const QSizeF size
            = item.mapRectToScene({ -margin, -margin, item.width() + 2 * margin, item.height() + 2 * margin }).size();
        if (size.width() < 143 || size.height() < 143)
            faults << QString("%1 \"%2\" is too small to hit: %3 x %4")
                          .arg(item.metaObject()->className(), item.property("text").toString())
                          .arg(size.width())
                          .arg(size.height());
    }
    // The field itself has been measured by now; the items inside it are left out.
    if (item.inherits("QQuickTextField")) return;
    for (const QQuickItem* child : item.childItems())
        findFaults(*child, room, faults);
}

// ---- the test

/** Each language looks at another shape of phone, from 16:9 to 23:9. */
static int shape(Language language)
{
    switch (language) {
    case Language::Turkish:
        return 1920;
    case Language::Arabic:
        return 2800;
    default:
        return 2160;
    }
}

/** What SAMPLES names: a folder or a view, then any variants and languages. */
static QStringList wantedNames()
{
    return qEnvironmentVariable("SAMPLES").split(' ', Qt::SkipEmptyParts);
}

// Only the first word chooses files, by the name up to its first dot or by the folder right around
// the file. Without any word all samples are taken.
static QFileInfoList wantedSamples()
{
    const QStringList wanted = wantedNames();
    QFileInfoList samples;
    QDirIterator files(inSource("src"), { "*.sample.qml" }, QDir::Files, QDirIterator::Subdirectories);
    while (files.hasNext()) {
        const QFileInfo file = files.nextFileInfo();
        if (wanted.isEmpty() || wanted[0] == file.baseName() || wanted[0] == file.dir().dirName()) samples << file;
    }
    return samples;
}

void SamplesTest::initTestCase()
{
    // A failure here keeps Qt Test from running any row.
    QVERIFY2(!wantedSamples().isEmpty(), "No folder with samples and no sample has this name");
    QDir().mkpath("pictures");
}

void SamplesTest::views_data()
{
    QTest::addColumn<QString>("file");
    QTest::addColumn<QString>("variant");
    QTest::addColumn<Language>("language");
    const QStringList wanted = wantedNames();
    // A list in which no word occurs stays whole. So a view and a language alone give all variants
    // of that view in that language, and a misspelt variant gives all of them, too.
    const auto narrowed = [&](const QStringList& all) {
        QStringList named = all;
        named.removeIf([&](const QString& one) { return !wanted.contains(one); });
        return named.isEmpty() ? all : named;
    };
    QStringList languages;
    for (const auto& [name, language] : enumNames<Language>())
        languages << name;

    for (const QFileInfo& file : wantedSamples())
        for (const QString& variant : narrowed(variantsIn(file.filePath())))
            for (const QString& language : narrowed(languages))
                QTest::newRow(qPrintable(file.baseName() + ' ' + variant + ' ' + language))
                    << file.filePath() << variant << *fromName<Language>(language);
}

void SamplesTest::views()
{
    QFETCH(QString, file);
    QFETCH(QString, variant);
    QFETCH(Language, language);

    // Made before the stage, so that it is there while the stage is built and the view loads.
    Warnings warnings(Warnings::OwnLogs::Count);
    ViewStage stage(language, shape(language));
    stage.show(file, variant);
    stage.pass(1, 0.1);
    const QString picture = QString("pictures/%1.png").arg(QString(QTest::currentDataTag()).simplified().replace(' ', '.'));
    // Saved before anything is judged, so that a failing row leaves its picture, too.
    savePicture(stage.view, picture);
    stage.finishRows();
    QStringList faults = warnings.take();
    findFaults(*stage.view.contentItem(), QRectF(QPointF(), stage.view.size()), faults);
    qInfo().noquote() << QFileInfo(picture).absoluteFilePath();
    QVERIFY2(faults.isEmpty(), qPrintable(faults.join('\n')));
}

QTEST_MAIN(SamplesTest)
#include "samples_test.moc"
