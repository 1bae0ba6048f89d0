import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

/** How much the player has of something, and the way to more where there is one. Rewards fly to its picture. */
Tappable {
    id: counter

    property string picture
    property string resource
    property int held
    /** It rises with each icon that lands. What is still to fly may be spent already. */
    readonly property int amount: Math.max(Math.min(0, held), held - (RewardFlights.underway[resource] || 0))

    implicitWidth: 308
    implicitHeight: Theme.touch
    onPressed: Sound.play("Click")

    background: Item {
        Plate {
            ground: Theme.bar
            anchors { left: parent.left; leftMargin: 30; right: parent.right; verticalCenter: parent.verticalCenter }
            height: 88
            depth: 6
            radius: 44
        }
    }
    contentItem: Item {
        GameText {
            anchors { left: icon.right; right: counter.enabled ? plus.left : parent.right; leftMargin: 4; rightMargin: 8; verticalCenter: parent.verticalCenter; verticalCenterOffset: -2 }
            height: 80
            text: Texts.number(counter.amount)
            font.pixelSize: 46
            wrapMode: Text.NoWrap
        }
        Picture {
            id: icon
            name: counter.picture
            size: 90
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            FlightTarget { resource: counter.resource }
        }
        Plate {
            id: plus
            visible: counter.enabled
            ground: Theme.go
            width: 68
            height: 76
            radius: 26
            depth: 8
            sunk: counter.down ? 1 : 0
            anchors { right: parent.right; rightMargin: -4; verticalCenter: parent.verticalCenter }
            Picture {
                name: "plus"
                size: 48
                anchors.horizontalCenter: parent.horizontalCenter
                y: 10 + plus.surfaceY
            }
        }
    }
}
