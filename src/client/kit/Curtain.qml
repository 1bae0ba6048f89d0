import QtQuick
import Brisundal.Kit

/** Closes over a scene before it is changed, and opens when the next one is ready: two halves that meet at the emblem. */
Item {
    id: curtain

    property bool closed: true
    property real shut: closed ? 1 : 0

    visible: shut > 0
    Behavior on shut {
        id: move
        NumberAnimation {
            duration: move.targetValue ? 600 : 500
            easing.type: move.targetValue ? Easing.OutBounce : Easing.InCubic
            easing.amplitude: 0.4
        }
    }

    component Half: Rectangle {
        width: parent.width
        height: parent.height / 2
    }
    component Edge: Rectangle {
        width: parent.width
        height: 8
        color: Theme.reward.low
    }

    MouseArea { anchors.fill: parent }
    Half {
        y: -height * (1 - curtain.shut)
        gradient: Gradient {
            GradientStop { position: 0; color: Theme.outline }
            GradientStop { position: 1; color: Theme.panel.low }
        }
        Edge { anchors.bottom: parent.bottom }
    }
    Half {
        y: parent.height - height * curtain.shut
        gradient: Gradient {
            GradientStop { position: 0; color: Theme.panel.low }
            GradientStop { position: 1; color: Theme.outline }
        }
        Edge { anchors.top: parent.top }
    }
    Picture {
        name: "logo"
        size: 380
        asynchronous: true
        anchors.centerIn: parent
        scale: Math.max(0, curtain.shut * 2 - 1)
        rotation: 180 * (1 - curtain.shut)
    }
    Loader { // a curtain that stays closed shows that the game hasn't stopped
        id: sign
        anchors { centerIn: parent; verticalCenterOffset: 340 }
        active: curtain.closed && opacity > 0
        opacity: 0
        sourceComponent: Spinner { objectName: "curtain spinner"; size: 120 }

        SequentialAnimation {
            running: curtain.closed
            PropertyAction { target: sign; property: "opacity"; value: 0 }
            PauseAnimation { duration: 1500 }
            NumberAnimation { target: sign; property: "opacity"; to: 1; duration: Theme.calm }
        }
    }
}
