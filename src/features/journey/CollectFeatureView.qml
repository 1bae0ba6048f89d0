import QtQuick
import Brisundal.Data
import Brisundal.Journey
import Brisundal.Kit

/** A feature that is the player's from now on. */
Item {
    id: view
    objectName: "newFeature"

    required property var dialog ///< a DialogCollectFeature

    opacity: dialog.open && !dialog.flying ? 1 : 0
    Behavior on opacity { NumberAnimation { duration: Theme.quick } }

    Rectangle { anchors.fill: parent; color: "#f0063a66" }
    Rays { size: 1300; anchors.centerIn: icon }
    Ribbon {
        text: Texts.of("journey_unlocked")
        anchors { horizontalCenter: parent.horizontalCenter; bottom: icon.top; bottomMargin: 120 }
    }
    Picture { id: icon; name: view.dialog.picture; size: 440; anchors { centerIn: parent; verticalCenterOffset: -140 } }
    Column {
        anchors { horizontalCenter: parent.horizontalCenter; top: icon.bottom; topMargin: Theme.margin }
        spacing: Theme.gap

        GameText { width: 920; height: 130; text: Texts.of(view.dialog.title); color: Theme.highlight; font.pixelSize: Theme.huge }
        GameText { width: 920; height: 190; text: Texts.of(view.dialog.description) }
        GameButton {
            objectName: "collect"
            anchors.horizontalCenter: parent.horizontalCenter
            width: 600
            ground: Theme.go
            text: Texts.of("collect")
            onClicked: view.dialog.collect()
        }
    }
}
