import QtQuick

/** Children of one size in rows, in the direction of reading. The row that isn't full is centred: the last, or the first. */
Item {
    property real cellWidth
    property real cellHeight: cellWidth
    property real spacing: Theme.gap
    property int columns: Math.max(1, Math.floor((width + spacing + 0.001) / (cellWidth + spacing)))
    property bool reverse: false

    readonly property var cells: Array.from(visibleChildren).filter((child) => !(child instanceof Repeater))
    readonly property var places: cells.map((cell, index) => {
        const partial = cells.length % columns, empty = (columns - partial) % columns
        const place = index + (reverse ? empty : 0)
        const shift = reverse ? (index < partial ? -empty / 2 : 0) : (index >= cells.length - partial ? empty / 2 : 0)
        const offset = (place % columns + shift - (columns - 1) / 2) * (cellWidth + spacing)
        return Qt.point((width - cellWidth) / 2 + (LayoutMirroring.enabled ? -offset : offset),
            Math.floor(place / columns) * (cellHeight + spacing))
    })

    implicitHeight: Math.max(0, Math.ceil(cells.length / columns) * (cellHeight + spacing) - spacing)
    onPlacesChanged: places.forEach((place, index) => {
        cells[index].x = place.x
        cells[index].y = place.y
    })
}
