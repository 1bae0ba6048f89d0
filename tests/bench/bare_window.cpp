#include <QGuiApplication>
#include <QQmlApplicationEngine>

/** The least that a Qt Quick program can be, as a measure for the game. */
int main(int argc, char** argv)
{
    QGuiApplication application(argc, argv);
    QQmlApplicationEngine engine;
    engine.loadData("import QtQuick; Window { width: 450; height: 900; visible: true }");
    return application.exec();
}
