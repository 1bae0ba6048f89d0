import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

/** Five of a kind! The screen celebrates for a moment, `play` starts it. */
Item {
    readonly property real darkness: night.opacity

    function play() { show.restart() }

    visible: show.running

    Rectangle {
        id: night
        anchors.fill: parent
        color: Theme.shade
        opacity: 0
    }
    Picture {
        id: rays
        name: "rays"
        size: 1500
        anchors.centerIn: title
        opacity: night.opacity * 1.6
    }
    Loader { // it goes with the night, and never falls over a sheet that is being read
        id: confetti
        opacity: title.opacity
        active: show.running
        anchors.fill: parent
        sourceComponent: Confetti { }
    }
    GameText {
        id: title
        anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter; verticalCenterOffset: -parent.height * 0.1 }
        width: parent.width - 100
        height: 320
        text: Texts.of("quorvo_title")
        color: Theme.highlight
        font.pixelSize: 260
        wrapMode: Text.NoWrap
        style: Text.Outline
        styleColor: Theme.outline
        opacity: 0
    }

    SequentialAnimation {
        id: show
        ParallelAnimation {
            NumberAnimation { target: night; property: "opacity"; to: 0.6; duration: Theme.quick }
            NumberAnimation { target: title; property: "opacity"; to: 1; duration: Theme.blink }
            NumberAnimation { target: title; property: "scale"; from: 3; to: 1; duration: 450; easing.type: Easing.OutBounce }
            NumberAnimation { target: rays; property: "rotation"; from: 0; to: 40; duration: 1300 }
            SequentialAnimation {
                PauseAnimation { duration: 100 }
                ScriptAction { script: confetti.item.burst() }
            }
        }
        ParallelAnimation {
            NumberAnimation { targets: [night, title]; property: "opacity"; to: 0; duration: 300 }
            NumberAnimation { target: title; property: "scale"; to: 1.4; duration: 300; easing.type: Easing.InQuad }
        }
    }
}
