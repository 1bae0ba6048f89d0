import QtQuick

/** One of the game's own pictures by name, sharp at any size; or a downloaded one by its address. */
Image {
    property string name
    property int size: 96
    readonly property int drawnSize: size > 64 ? 24 * Math.ceil(size / 24) : size ///< few sizes, or each would be drawn anew
    readonly property size drawn: width === size && height === size ? Qt.size(drawnSize, drawnSize) : Qt.size(width, height)
    property bool placed: false ///< what surrounds it has its size by now, and so has it: it needn't be drawn twice

    width: size
    height: size
    source: !placed || drawn.width <= 0 ? "" : name.includes(":") ? name : name ? "qrc:/assets/pictures/" + name + ".svg" : ""
    sourceSize: drawn
    asynchronous: !visible // what nobody sees yet holds up no frame
    fillMode: Image.PreserveAspectFit
    smooth: true
    Component.onCompleted: placed = true
}
