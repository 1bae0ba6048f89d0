#include "support/stage.h"

#include <QQmlComponent>
#include <QQuickItem>
#include <QtTest>

class DrawingsTest : public QObject {
    Q_OBJECT

private slots:
    void areReadFromAnyFolder_data();
    void areReadFromAnyFolder();
};

void DrawingsTest::areReadFromAnyFolder_data()
{
    QTest::addColumn<QString>("size");
    QTest::newRow("its own") << "";
    QTest::newRow("one side") << "sourceSize.width: 100;";
    QTest::newRow("in another thread") << "sourceSize: Qt.size(100, 50); asynchronous: true;";
}

void DrawingsTest::areReadFromAnyFolder()
{
    QFETCH(QString, size);
    Stage stage;
    QQmlEngine engine;
    stage.game.hangOn(engine);
    const QString folder = stage.folder.filePath("100% Ağustos #1?");
    QVERIFY(QDir().mkpath(folder));
    QFile file(folder + "/flag.svg");
    QVERIFY(file.open(QIODevice::WriteOnly));
    file.write(
        R"(<svg xmlns="http://www.w3.org/2000/svg" width="40" height="20"><path fill="#f00" d="M0 0h40v20H0Z"/></svg>)");
    file.close();

    const QUrl source = QUrl::fromLocalFile(file.fileName());
    QCOMPARE(engine.interceptUrl(source, QQmlAbstractUrlInterceptor::UrlString).scheme(), "image"); // by a provider

    QQmlComponent view(&engine);
    view.setData(QString("import QtQuick\nImage { %1 }").arg(size).toUtf8(), {});
    const std::unique_ptr<QObject> image(view.createWithInitialProperties({ { "source", source } }));
    QVERIFY2(image, qPrintable(view.errorString()));
    QTRY_COMPARE(image->property("implicitWidth").toInt(), size.isEmpty() ? 40 : 100);
    QCOMPARE(image->property("implicitHeight").toInt(), size.isEmpty() ? 20 : 50);
}

QTEST_MAIN(DrawingsTest)
#include "drawings_test.moc"
