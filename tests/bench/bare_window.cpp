#include <QGuiApplication>
#include <QQmlApplicationEngine>

/** The least that a Qt Quick program can be, as a measure for the game: empty, or with a picture and a text. */
int main(int argc, char** argv)
{
    QGuiApplication application(argc, argv);
    QQmlApplicationEngine engine;
    const bool empty = application.arguments().value(1) == "empty";
    engine.loadData(empty ? "import QtQuick; Window { width: 450; height: 900; visible: true }" : R"(
        import QtQuick
        Window {
            width: 450; height: 900; visible: true
            Image { anchors.fill: parent; source: "file:)" SOURCE_FOLDER R"(/assets/pictures/background.jpg" }
            Text { anchors.centerIn: parent; text: "Hello"; color: "white"; font.pixelSize: 60 }
        })");
    return application.exec();
}
