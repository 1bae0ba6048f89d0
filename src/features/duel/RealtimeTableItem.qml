import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

/** A table: what can be won there, and what it costs to sit down. */
Plate {
    id: item

    property var table ///< see `RealtimeSelectTableDialog::tables`
    property int number

    signal chosen

    height: 390
    ground: [emerald, Theme.neutral, Theme.stop][Math.min(number, 2)]

    Ground { id: emerald; high: "#14957a"; low: "#0b6f62"; rim: "#7fe8c8"; edge: "#06423c" }
    Picture {
        id: picture
        name: item.table.picture
        size: 360
        anchors { left: parent.left; leftMargin: 10; top: parent.top; topMargin: 8 }
        BoosterBadge {
            multiplier: item.table.multiplier > 1 ? item.table.multiplier : -1
            anchors { left: parent.left; top: parent.top; margins: 6 }
        }
    }
    GameText {
        id: name
        anchors { left: picture.right; right: parent.right; top: parent.top; margins: 20 }
        height: 84
        text: Texts.of(item.table.name)
        font.pixelSize: 64
        wrapMode: Text.NoWrap
    }
    Row {
        anchors { horizontalCenter: name.horizontalCenter; top: name.bottom }
        spacing: 12
        Picture { name: "trophy"; size: 84 }
        GameText {
            width: Math.min(implicitWidth, name.width - 96)
            height: 84
            text: Texts.amount(item.table.prize, "gem")
            color: Theme.highlight
            font.pixelSize: Theme.large
            wrapMode: Text.NoWrap
        }
    }
    PriceButton {
        objectName: "table" + item.number
        anchors { left: name.left; right: name.right; bottom: parent.bottom; bottomMargin: 34; rightMargin: 10 }
        price: item.table.entrance
        tickets: item.table.tickets
        onClicked: item.chosen()
    }
}
