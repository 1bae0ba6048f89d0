import QtQuick
import Brisundal.Kit

/** A ScrollList in columns. A delegate is `cellWidth` by `cellHeight`, and keeps its own distance from its neighbours. */
GridView {
    id: grid

    property int columns: 3
    property bool waiting: false
    property string emptyText
    property string emptyPicture

    clip: true
    topMargin: 12
    bottomMargin: 12
    maximumFlickVelocity: 7000
    flickDeceleration: 3500
    cellWidth: Math.floor((width - leftMargin - rightMargin) / columns)
    cellHeight: cellWidth

    ListSigns { view: grid }
}
