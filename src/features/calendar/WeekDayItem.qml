import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

/** A leaf of the calendar: orange while it is to come, green today. Collecting tears its paper off and stamps it. */
Item {
    id: leaf

    property int day
    property var cards: []
    property bool today
    property bool gained
    property bool shown ///< the days of a week pop in one after another
    property bool settled ///< and then are all there
    property real stamped: gained ? 1 : 0
    property real torn: gained ? 1 : 0

    height: 290
    scale: 0
    z: today ? 1 : 0 // its paper falls over the others
    Behavior on stamped { NumberAnimation { duration: 700; easing.type: Easing.OutBounce } }
    Behavior on torn { NumberAnimation { duration: 1000; easing.type: Easing.InCubic } }
    onSettledChanged: popping.complete()
    SequentialAnimation {
        id: popping
        running: leaf.shown
        PauseAnimation { duration: 100 * ((leaf.day - 1) % 7) }
        NumberAnimation { target: leaf; property: "scale"; to: 1; duration: Theme.calm; easing.type: Easing.OutBack }
    }

    Rectangle { visible: leaf.today; anchors { fill: parent; margins: -13 } radius: 37; color: Theme.highlight }
    Plate { anchors.fill: parent; radius: Theme.radiusSmall; depth: 8; ground: Theme.panel }
    Plate {
        visible: leaf.torn < 1
        y: 44 + 500 * leaf.torn
        width: parent.width
        height: parent.height - 44
        radius: Theme.radiusSmall
        depth: 8
        ground: Theme.paper
        transformOrigin: Item.TopLeft
        rotation: 40 * Math.sqrt(leaf.torn)
        opacity: Math.min(1, 3 - 3 * leaf.torn)
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 38
            spacing: 10
            Repeater { model: Math.floor(leaf.width / 24); Rectangle { width: 12; height: 4; radius: 2; color: Theme.paper.edge } }
        }
    }
    Rectangle {
        width: parent.width
        height: 72
        radius: Theme.radiusSmall
        color: leaf.today ? Theme.go.high : leaf.gained ? "#00c8ff" : "#ff9600"
        GameText { anchors { fill: parent; topMargin: 8 } text: Texts.of("calendar_day", leaf.day); color: Theme.outline; font.pixelSize: Theme.small; wrapMode: Text.NoWrap }
        Repeater {
            model: [22, leaf.width - 40]
            Rectangle { required property int modelData; x: modelData; y: -14; width: 18; height: 34; radius: 9; color: Theme.text; border { width: 4; color: Theme.outline } }
        }
    }
    Row {
        anchors { centerIn: parent; verticalCenterOffset: 36 }
        spacing: 50
        opacity: 1 - 0.5 * leaf.torn
        scale: 1 + 0.3 * Math.sin(Math.PI * leaf.torn)
        Repeater {
            model: leaf.cards
            ResourceItem {
                required property var modelData
                card: modelData
                size: Math.min(124, leaf.width / leaf.cards.length - 50)
                textSize: Theme.small
                labelled: leaf.today || !leaf.gained
                backed: true
                show3DDiceCover: leaf.shown && leaf.torn < 1
            }
        }
    }
    Picture {
        anchors { right: parent.right; rightMargin: 4; top: parent.top; topMargin: 74 }
        name: "check"
        size: 90
        opacity: leaf.stamped
        scale: 3 - 2 * leaf.stamped
    }
}
