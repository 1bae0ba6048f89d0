import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

/** What the round has brought so far. It scrolls when that is more than fits. */
Plate {
    id: tray

    property var prizes: []
    readonly property int cell: 156

    /** Glides until that place is in view, and tells where its middle is then, as seen from `item`. */
    function showPlace(place: int, item: Item): point {
        const left = Texts.rightToLeft ? strip.contentWidth - (place + 1) * cell : place * cell
        glide.to = Math.min(left, Math.max(strip.contentX, left + cell - strip.width))
        glide.restart()
        return strip.mapToItem(item, left - glide.to + cell / 2, strip.height / 2)
    }

    width: 984
    height: 230
    ground: Theme.bar
    depth: 0

    GameText { anchors { fill: parent; margins: Theme.gap } visible: tray.prizes.length === 0; text: Texts.of("gift_grab_pick"); color: Theme.textSoft }
    Flickable {
        id: strip
        anchors { fill: parent; margins: 20 }
        contentWidth: Math.max(width, (tray.prizes.length + 1) * tray.cell) // with room for one that is on its way
        interactive: contentWidth > width && !glide.running
        clip: true
        Row {
            anchors.left: parent.left
            Repeater {
                model: tray.prizes
                Item {
                    required property var modelData
                    width: tray.cell
                    height: strip.height
                    ResourceItem { anchors.centerIn: parent; card: parent.modelData; size: 118; textSize: Theme.small }
                }
            }
        }
        NumberAnimation { id: glide; target: strip; property: "contentX"; duration: Theme.quick; easing.type: Easing.OutCubic }
    }
}
