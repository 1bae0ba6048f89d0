import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** Five stars to tap or to slide along, under a die who takes it to heart. */
DialogFrame {
    id: view

    objectName: "rating"
    title: Texts.of("rate")
    closeButton: true

    Picture {
        anchors.horizontalCenter: parent.horizontalCenter
        name: !view.dialog.touched ? "empty_games" : view.dialog.stars > 3 ? "victory" : view.dialog.stars > 2 ? "empty_games" : "defeat"
        size: 420
        Rays { z: -1; size: 700; turning: false; anchors.centerIn: parent }
    }
    GameText {
        width: parent.width
        text: Texts.of("rate_question")
        font.pixelSize: Theme.large
    }
    MouseArea {
        function choose(x: real) {
            const stars = Math.ceil(5 * (LayoutMirroring.enabled ? width - x : x) / width)
            if (view.dialog.touched && stars === view.dialog.stars) return
            view.dialog.onStarsTouched(stars)
            Sound.play("Star")
        }

        anchors.horizontalCenter: parent.horizontalCenter
        width: stars.width
        height: stars.height
        onPressed: (finger) => choose(finger.x)
        onPositionChanged: (finger) => choose(Math.max(1, Math.min(width - 1, finger.x)))

        Row {
            id: stars
            Repeater {
                model: 5
                Picture {
                    required property int index
                    readonly property bool lit: index < view.dialog.stars
                    objectName: "star" + (index + 1)
                    name: "star"
                    size: 160
                    opacity: lit ? 1 : 0.25
                    scale: lit ? 1 : 0.75
                    Behavior on scale { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutBack } }
                }
            }
        }
    }
    GameButton {
        objectName: "ok"
        anchors.horizontalCenter: parent.horizontalCenter
        width: 420
        text: Texts.of("ok")
        ground: Theme.go
        onClicked: view.dialog.onButtonOK()
    }
}
