import QtQuick

/** One of the game's own pictures by name, sharp at any size; or a downloaded one by its address. */
Image {
    property string name
    property int size: 96

    width: size
    height: size
    source: name.includes(":") ? name : name ? "qrc:/assets/pictures/" + name + ".svg" : ""
    sourceSize: Qt.size(width, height)
    asynchronous: !visible // what nobody sees yet holds up no frame
    fillMode: Image.PreserveAspectFit
    smooth: true
}
