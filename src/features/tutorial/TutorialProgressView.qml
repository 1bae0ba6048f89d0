import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The voyage through the lessons: the captain sails from one port to the next, and the player rises in rank. */
DialogFrame {
    id: view

    readonly property int ports: dialog.lessons
    readonly property bool arrived: dialog.reached === ports

    title: Texts.of("new_tutorial_state_progress")

    Item {
        width: parent.width
        height: width / 2

        Picture { // as wide as its sheet, whose lower half is empty
            name: "voyage_sea"
            size: parent.width
            mirror: Texts.rightToLeft
        }
        GameProgress {
            id: line
            value: view.dialog.reached
            total: view.ports
            text: ""
            ground: Theme.reward
            height: 44
            anchors { left: parent.left; right: parent.right; leftMargin: 50; rightMargin: 90; bottom: parent.bottom; bottomMargin: 70 }
            Behavior on ratio { NumberAnimation { duration: 500; easing.type: Easing.InOutQuad } }
        }
        Repeater {
            model: view.ports - 1
            Rectangle {
                required property int index
                readonly property bool passed: view.dialog.reached > index
                readonly property real way: (index + 1) / view.ports
                x: line.x + line.width * (Texts.rightToLeft ? 1 - way : way) - width / 2
                y: line.y + (line.height - height) / 2
                width: 64
                height: 64
                radius: 32
                color: passed ? Theme.go.low : Theme.bar.low
                border { width: 6; color: Theme.outline }
                Picture { visible: parent.passed; name: "check"; size: 40; anchors.centerIn: parent }
            }
        }
        Picture {
            name: view.dialog.replay ? "check" : "gift"
            size: 150
            x: (Texts.rightToLeft ? line.x : line.x + line.width) - size / 2
            y: line.y + line.height / 2 - size / 2 - 10
            scale: view.arrived ? 1.25 : 1
            Behavior on scale { NumberAnimation { duration: Theme.calm; easing { type: Easing.OutBack; overshoot: 5 } } }
        }
        Picture {
            id: captain
            readonly property real way: line.ratio * 0.87
            name: view.dialog.title === view.dialog.after ? "tutor_laugh" : "tutor_normal"
            size: 230
            x: line.x + line.width * (Texts.rightToLeft ? 1 - way : way) - size / 2
            y: line.y - size - 20
            transformOrigin: Item.Bottom
            Picture { name: "voyage_boat"; size: 240; y: 96; anchors.horizontalCenter: parent.horizontalCenter; mirror: Texts.rightToLeft }
            IdleMotion { pause: 1.5; running: captain.visible; onPlay: rocking.restart() }
            SequentialAnimation {
                id: rocking
                NumberAnimation { target: captain; property: "rotation"; to: 4; duration: 500; easing.type: Easing.InOutSine }
                NumberAnimation { target: captain; property: "rotation"; to: -3; duration: 700; easing.type: Easing.InOutSine }
                NumberAnimation { target: captain; property: "rotation"; to: 0; duration: 500; easing.type: Easing.InOutSine }
            }
        }
    }
    GameText {
        id: rank
        width: parent.width
        height: 110
        text: Texts.of(view.dialog.title)
        color: Theme.highlight
        font.pixelSize: Theme.huge
        wrapMode: Text.NoWrap
        onTextChanged: rise.restart()
        NumberAnimation { id: rise; target: rank; property: "scale"; from: 1.6; to: 1; duration: Theme.calm; easing { type: Easing.OutBack; overshoot: 3 } }
    }
    GameButton {
        objectName: "progress next"
        anchors.horizontalCenter: parent.horizontalCenter
        width: 520
        ground: Theme.go
        text: Texts.of(view.dialog.button)
        enabled: view.dialog.ready
        awaited: true
        onClicked: view.dialog.close()
    }
}
