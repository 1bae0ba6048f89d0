#include "support/stage.h"

#include <QQmlComponent>
#include <QtTest>

/** Takes each view from another place, and remembers what it was asked for. */
struct Redirection : QQmlAbstractUrlInterceptor {
    QUrl intercept(const QUrl& url, DataType type) override
    {
        if (type == QmlFile) asked << url;
        return url.scheme() == "old" ? QUrl::fromLocalFile(folder + url.path()) : url;
    }
    QString folder;
    QList<QUrl> asked;
};

/** Screens come and go by the hundred, while the garbage collector runs. */
class KeptViewsTest : public QObject {
    Q_OBJECT

private slots:
    void survivesManyViews();
    void endsWhileViewsLoad();
    void loadsRedirectedViewsOnce();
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

/** A second copy would also be one of each singleton, which fails, and Qt frees what has failed while it is read. */
void KeptViewsTest::loadsRedirectedViewsOnce()
{
    Stage stage;
    QFile file(stage.folder.filePath("View.qml"));
    QVERIFY(file.open(QIODevice::WriteOnly));
    file.write("import QtQml\nQtObject { }");
    file.close();

    Redirection redirection;
    redirection.folder = stage.folder.path();
    QQmlEngine engine;
    engine.addUrlInterceptor(&redirection);
    stage.game.hangOn(engine);
    QQmlComponent view(&engine, QUrl("old:/View.qml"));
    QTRY_VERIFY2(view.isReady(), qPrintable(view.errorString()));
    QTest::qWait(50);
    QCOMPARE(redirection.asked, QList<QUrl> { QUrl("old:/View.qml") });
}

QTEST_GUILESS_MAIN(KeptViewsTest)
#include "kept_views_test.moc"
