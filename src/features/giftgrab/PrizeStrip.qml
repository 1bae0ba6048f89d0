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
        glide.from = strip.contentX
        place < strip.count ? strip.positionViewAtIndex(place, ListView.Contain) : strip.positionViewAtEnd()
        glide.to = strip.contentX
        const middle = (strip.itemAtIndex(place) ?? strip.footerItem).mapToItem(item, cell / 2, strip.height / 2)
        glide.restart()
        return middle
    }

    width: 984
    height: 230
    ground: Theme.bar
    depth: 0

    GameText { anchors { fill: parent; margins: Theme.gap } visible: strip.count === 0; text: Texts.of("gift_grab_pick"); color: Theme.textSoft }
    ListView {
        id: strip
        anchors { fill: parent; margins: 20 }
        orientation: ListView.Horizontal
        interactive: contentWidth > width && !glide.running
        clip: true
        model: tray.prizes
        delegate: Item {
            required property int index
            required property var modelData
            objectName: "gathered" + index
            width: tray.cell
            height: strip.height
            ResourceItem { anchors.centerIn: parent; card: parent.modelData; size: 118; textSize: Theme.small }
        }
        footer: Item { width: tray.cell; height: 1 } // for one that is on its way
        NumberAnimation { id: glide; target: strip; property: "contentX"; duration: Theme.quick; easing.type: Easing.OutCubic }
    }
}
