import QtQuick
import Brisundal.Kit

/** The last line of a step: the way back, and the way on. */
Row {
    id: row

    property alias text: on.text
    property alias ground: on.ground
    property alias ready: on.enabled

    signal back
    signal confirmed

    width: parent.width
    spacing: Theme.gap

    ArrowButton { objectName: "back"; onClicked: row.back() }
    GameButton { id: on; objectName: "confirm"; width: row.width - Theme.touch - row.spacing; ground: Theme.go; onClicked: row.confirmed() }
}
