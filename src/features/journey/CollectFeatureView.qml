import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** A feature that is the player's from now on. */
Item {
    id: view
    objectName: "newFeature"

    required property var dialog ///< a DialogCollectFeature
    property real shown: dialog.open ? 1 : 0

    visible: !dialog.flying
    opacity: shown
    Behavior on shown { NumberAnimation { duration: Theme.quick } }

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: "#1592cf" }
            GradientStop { position: 1; color: "#082f6e" }
        }
    }
    Picture { name: "journey_light"; size: 1080; sourceSize: Qt.size(400, 400); transform: Scale { yScale: 1.5 } }
    Picture { name: "journey_seabed"; size: 1080; anchors { bottom: parent.bottom; bottomMargin: -60 } opacity: 0.9 }
    Rays { size: 1300; anchors.centerIn: icon }
    Ribbon {
        text: Texts.of(view.dialog.ribbon)
        anchors { horizontalCenter: parent.horizontalCenter; bottom: icon.top; bottomMargin: 150 }
    }
    Picture { name: "journey_bubble"; size: 640; anchors.centerIn: icon; scale: icon.scale }
    Picture {
        id: icon
        name: view.dialog.picture
        size: 440
        anchors { centerIn: parent; verticalCenterOffset: -260 }
        NumberAnimation on scale { from: 0.2; to: 1; duration: 500; easing.type: Easing.OutBack }
    }
    Column {
        anchors { horizontalCenter: parent.horizontalCenter; top: icon.bottom; topMargin: 120 }
        spacing: Theme.gap

        GameText { width: 920; height: 120; text: Texts.of(view.dialog.title); color: Theme.highlight; font.pixelSize: Theme.huge }
        GameText { width: 920; height: 150; text: Texts.of(view.dialog.description) }
        GameButton {
            objectName: "collect"
            anchors.horizontalCenter: parent.horizontalCenter
            width: 600
            enabled: !view.dialog.collected
            ground: Theme.go
            text: Texts.of("continue")
            onClicked: view.dialog.collect()
        }
    }
}
