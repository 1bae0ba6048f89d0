import QtQuick

/** One of the game's own pictures by name, sharp at any size; or a downloaded one by its address. */
Image {
    property string name
    property int size: 96

    width: size
    height: size
    source: name.includes(":") ? name : name ? "qrc:/assets/pictures/" + name + ".svg" : ""
    sourceSize: Qt.size(width, height)
    fillMode: Image.PreserveAspectFit
    smooth: true
}
