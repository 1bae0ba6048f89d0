import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Collection

/** The ways to the machines, side by side. Of more than two the third looks in, so that it is plain that they scroll. */
ListView {
    id: strip

    property var affordables: [] ///< ids

    visible: count > 0
    width: 1008
    height: visible ? 340 : 0
    orientation: ListView.Horizontal
    interactive: count > 2
    displayMarginBeginning: 36 // up to the screen's edges
    displayMarginEnd: 36
    model: DiceMachineEntries.actives
    delegate: Tappable {
        id: entry

        required property var modelData

        objectName: "machine" + modelData.id
        width: strip.width / Math.min(2.15, strip.count)
        height: strip.height
        onPressed: Sound.play("Click")
        onClicked: DiceMachineEntries.loadDiceMachine(modelData.id)

        Plate {
            anchors { fill: parent; margins: 14; topMargin: 30 }
            ground: entry.modelData.id % 2 ? Theme.title : Theme.special
            sunk: entry.down ? 1 : 0
            Picture { id: machine; y: -24; anchors { left: parent.left; leftMargin: -30 } name: entry.modelData.picture; size: 290 }
            GameText {
                y: 20
                anchors { left: machine.right; right: parent.right; leftMargin: -14; rightMargin: 12 }
                height: 160
                text: Texts.of(entry.modelData.name)
                font.pixelSize: 40
                lineHeight: 0.8
            }
            Row {
                y: 190
                anchors { right: parent.right; rightMargin: 56 }
                spacing: 8
                Picture { name: entry.modelData.token; size: 72 }
                GameText { height: 72; text: Texts.number(entry.modelData.price); color: Theme.highlight; wrapMode: Text.NoWrap }
            }
        }
        Picture {
            visible: strip.affordables.includes(entry.modelData.id)
            anchors.right: parent.right
            name: "check"
            size: 80
        }
    }
}
