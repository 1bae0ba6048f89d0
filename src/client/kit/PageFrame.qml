import QtQuick
import Brisundal.Kit

/**
 * A page that fills the screen, as the view of a dialog or as a scene: a title between the way back and, if wanted, a
 * button for explanations. What is declared in it gets the room below them.
 */
Item {
    id: frame

    property BaseDialog dialog ///< none in a scene, which answers `back` itself
    property string title
    property bool backButton: true
    property bool closeButton: false ///< a cross instead of the arrow
    property bool infoButton: false
    property Ground ground: Theme.panel ///< a feature's own colours
    property alias backdrop: backdrop.data ///< artwork behind all of it
    property string showSound: "SwishIn" ///< "": the dialog itself plays one
    property string hideSound: "SwishOut"
    default property alias content: room.data

    property real shown: !dialog || dialog.open ? 1 : 0

    signal back
    signal info

    anchors.fill: parent
    opacity: shown
    onBack: dialog?.dismiss()
    Behavior on shown { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutCubic } }

    Connections {
        target: frame.dialog
        function onOpenChanged() {
            const sound = frame.dialog.open ? frame.showSound : frame.hideSound
            if (sound) Sound.play(sound)
        }
    }
    Rectangle { // its darkest end lies below the screen
        anchors { fill: parent; bottomMargin: -100 }
        gradient: Gradient {
            GradientStop { position: 0; color: frame.ground.low }
            GradientStop { position: 1; color: Qt.darker(frame.ground.edge, 1.3) }
        }
        Picture { // light falls from below the title
            visible: wallpaper.visible
            name: "rays"
            size: 2000
            sourceSize: Qt.size(480, 480)
            anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.top; verticalCenterOffset: header.height }
            opacity: 0.16
        }
        Image {
            id: wallpaper
            visible: backdrop.children.length === 0
            anchors.fill: parent
            source: "qrc:/assets/pictures/wallpaper.svg"
            sourceSize: Qt.size(540, 540)
            fillMode: Image.Tile
            opacity: 0.06
        }
        Item { id: backdrop; anchors { fill: parent; bottomMargin: 100 } }
    }
    Item {
        id: room
        anchors { fill: parent; topMargin: header.height + Theme.gap }
        transform: Translate { y: 120 * (1 - frame.shown) }
    }
    Item {
        id: header
        y: -height * (1 - frame.shown)
        width: parent.width
        height: 204

        Plate {
            anchors { fill: parent; margins: -40; topMargin: -12; bottomMargin: 0 }
            ground: frame.ground
            radius: 0
        }
        ArrowButton {
            objectName: "close"
            visible: frame.backButton
            y: Theme.gap
            anchors { left: parent.left; leftMargin: Theme.gap }
            picture: frame.closeButton ? "close" : "back"
            ground: frame.closeButton ? Theme.stop : Theme.neutral
            onClicked: frame.back()
        }
        GameText {
            anchors { fill: parent; leftMargin: 192; rightMargin: 192; bottomMargin: Theme.depth }
            text: frame.title
            color: frame.ground.text
            font.pixelSize: Theme.huge
            wrapMode: Text.NoWrap
        }
        IconButton {
            objectName: "info"
            visible: frame.infoButton
            y: Theme.gap
            anchors { right: parent.right; rightMargin: Theme.gap }
            picture: "info"
            onClicked: frame.info()
        }
    }
}
