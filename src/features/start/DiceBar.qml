import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** A bar that a rolling die fills. Where it has to wait, the die grows restless. */
Item {
    id: bar

    property real fill: 0 ///< from 0 to 1
    property bool waiting: false
    property var look: ({}) ///< see LoadingTheme

    implicitWidth: 900
    implicitHeight: 84

    readonly property int inset: 10
    readonly property real way: (width - 2 * inset - height) * fill // what the front has come
    readonly property int direction: Texts.rightToLeft ? -1 : 1

    Plate {
        anchors.fill: parent
        ground: Theme.bar
        radius: height / 2
        depth: 0
    }
    Image { anchors { fill: parent; margins: -bar.inset } source: bar.look.progressBarOutsideBg ?? "" }
    Image { anchors.fill: parent; source: bar.look.progressBarInsideBg ?? "" }
    Item {
        id: filled
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; margins: bar.inset }
        width: bar.height - 2 * bar.inset + bar.way
        clip: true

        Rectangle {
            anchors.fill: parent
            radius: height / 2
            gradient: Gradient {
                GradientStop { position: 0; color: Theme.reward.high }
                GradientStop { position: 1; color: Theme.reward.low }
            }
        }
        Rectangle { // light from above
            anchors { left: parent.left; right: parent.right; top: parent.top; margins: 10; leftMargin: 24; rightMargin: 24 }
            height: 12
            radius: 6
            color: Theme.reward.rim
            opacity: 0.8
        }
        Image { anchors.fill: parent; source: bar.look.progressBarFill ?? "" }
    }
    Picture {
        property real unrest: 0

        name: "die"
        size: bar.height * 1.5
        anchors {
            verticalCenter: parent.verticalCenter
            horizontalCenter: filled.right
            horizontalCenterOffset: -bar.height / 4 * bar.direction
        }
        rotation: bar.direction * bar.way * 360 / (size * 2.8) + unrest
        SequentialAnimation on unrest {
            running: bar.waiting
            loops: Animation.Infinite
            PauseAnimation { duration: 700 }
            NumberAnimation { to: -14; duration: Theme.blink }
            NumberAnimation { to: 14; duration: Theme.quick }
            NumberAnimation { to: 0; duration: Theme.calm; easing.type: Easing.OutBack }
        }
    }
}
