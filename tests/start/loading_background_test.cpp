#include "data/server_variables.h"
#include "start/loading_background.h"
#include "support/online_stage.h"

#include <QImage>
#include <QTest>

class LoadingBackgroundTest : public QObject {
    Q_OBJECT

private slots:
    void theNewestThatDecodesIsKept()
    {
        QTemporaryDir content;
        for (const int width : { 1, 2, 3 }) {
            QImage picture(width, 1, QImage::Format_RGB32);
            picture.fill(Qt::blue);
            QVERIFY(picture.save(content.filePath(QString::number(width) + ".png")));
        }
        QFile broken(content.filePath("broken.png"));
        QVERIFY(broken.open(QIODevice::WriteOnly) && broken.write("no picture") && broken.flush());

        OnlineStage stage(content.path());
        auto& backgrounds = stage.game.the<LoadingBackgroundManager>();
        const QString folder = QString("http://127.0.0.1:%1/content/").arg(stage.server->settings().httpPort);
        const auto widthAfter = [&](const QStringList& files) {
            for (const QString& file : files) {
                stage.game.the<ServerVariables>().setData({ { "loading_bg_url", file.isEmpty() ? file : folder + file } });
                backgrounds.refreshFromServerVariables();
            }
            stage.passUntil([] { return false; }, 300);
            return QImage(backgrounds.cachedPicture().toLocalFile()).width();
        };
        QCOMPARE(widthAfter({ "1.png" }), 1);
        QCOMPARE(widthAfter({ "broken.png" }), 1);
        QCOMPARE(widthAfter({ "missing.png" }), 1);
        QCOMPARE(widthAfter({ "2.png", "3.png" }), 3);
        QVERIFY(QFile::remove(backgrounds.cachedPicture().toLocalFile()));
        QCOMPARE(widthAfter({ "3.png" }), 3);
        QCOMPARE(widthAfter({ "2.png", "" }), 0);
    }
};

QTEST_GUILESS_MAIN(LoadingBackgroundTest)
#include "loading_background_test.moc"
