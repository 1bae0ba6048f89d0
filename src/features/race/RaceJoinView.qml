import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

DialogFrame {
    id: view

    property string description: dialog.description
    property var gift: dialog.gift

    objectName: "raceOffer"
    title: Texts.of("race_title")
    ground: Theme.neutral
    closeButton: true

    Item {
        width: parent.width
        height: width * 0.6 // the rest of the picture's square is clear
        Picture { name: "race_poster"; size: parent.width; mirror: Texts.rightToLeft }
    }
    GameText { width: parent.width; text: view.description; fontSizeMode: Text.FixedSize }
    Plate {
        visible: !!view.gift
        width: parent.width
        height: 240
        ground: Theme.bar
        depth: 0
        Loader {
            anchors { left: parent.left; leftMargin: Theme.margin; verticalCenter: parent.verticalCenter }
            active: !!view.gift
            sourceComponent: ResourceItem { card: view.gift; size: 150 }
        }
        GameText {
            anchors { fill: parent; margins: Theme.gap; leftMargin: 240 }
            text: Texts.of("race_join_gift")
            color: Theme.highlight
        }
    }
    GameButton {
        objectName: "join"
        width: parent.width
        text: Texts.of("race_take_off")
        ground: Theme.go
        onClicked: view.dialog.onJoinButtonClicked()
    }
}
