#include "support/stage.h"

#include <QQmlComponent>
#include <QtTest>

/** Screens come and go by the hundred, while the garbage collector runs. */
class KeptViewsTest : public QObject {
    Q_OBJECT

private slots:
    void survivesManyViews();
    void endsWhileViewsLoad();
};

void KeptViewsTest::survivesManyViews()
{
    Stage stage;
    QQmlEngine engine;
    stage.game.hangOn(engine);
    const auto write = [&](const QString& name, const QString& text) {
        QFile file(stage.folder.filePath(name + ".qml"));
        QVERIFY(file.open(QIODevice::WriteOnly));
        file.write(text.toUtf8());
    };
    for (int i = 0; i < 600; ++i) {
        const QString part = "Part" + QString::number(i), name = "View" + QString::number(i);
        write(part, "import QtQml\nQtObject { property string b: 'b' + 1; property var c: [b, b + b, 'c', 'd' + b] }");
        write(name, "import QtQml\nQtObject { property " + part + " part: " + part + " { } }");
        QQmlComponent view(&engine, QUrl::fromLocalFile(stage.folder.filePath(name + ".qml")), QQmlComponent::Asynchronous);
        while (view.isLoading()) {
            engine.collectGarbage();
            QCoreApplication::processEvents();
        }
        delete view.create();
    }
}

void KeptViewsTest::endsWhileViewsLoad()
{
    Stage stage;
    for (int view = 0; view < 40; ++view) {
        QFile file(stage.folder.filePath("View%1.qml").arg(view));
        QVERIFY(file.open(QIODevice::WriteOnly));
        file.write("import QtQml\nQtObject { property string b: 'b' + 1; property var c: [b, b + b, 'c', 'd' + b] }");
    }
    for (int engines = 0; engines < 100; ++engines) {
        QQmlEngine engine;
        stage.game.hangOn(engine);
        std::vector<std::unique_ptr<QQmlComponent>> views;
        for (int view = 0; view < 40; ++view)
            views.push_back(std::make_unique<QQmlComponent>(
                &engine, QUrl::fromLocalFile(stage.folder.filePath("View%1.qml").arg(view)), QQmlComponent::Asynchronous));
        for (int events = 0; events < engines % 50; ++events)
            QCoreApplication::processEvents();
        for (auto& view : views)
            if (view->isReady()) delete view->create();
        views.clear();
    }
}

QTEST_GUILESS_MAIN(KeptViewsTest)
#include "kept_views_test.moc"
