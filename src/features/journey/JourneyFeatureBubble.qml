import QtQuick
import Brisundal.Journey
import Brisundal.Kit

/** The bubble of a feature. A tournament tells more when it is tapped, and one for new players shows its prizes. */
JourneyBubble {
    id: bubble

    required property var feature
    property bool veiled ///< until the tour comes by

    signal info

    Item {
        anchors.fill: parent
        scale: bubble.veiled ? 0 : button.down ? 0.92 : 1
        Behavior on scale { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutBack; easing.overshoot: 3 } }

        Picture { name: bubble.feature.picture; size: 164; anchors.centerIn: parent }
        Row {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            Repeater {
                model: bubble.feature.prizes.slice(0, 3)
                Picture { required property string modelData; name: modelData; size: 76 }
            }
        }
    }
    Tappable {
        id: button
        objectName: "featureInfo"
        visible: bubble.feature.hasInfo && !bubble.veiled
        anchors.fill: parent
        onClicked: bubble.info()
        Rectangle {
            width: 68; height: 68; radius: 34
            anchors.left: parent.left
            color: Theme.neutral.high
            border { width: 4; color: Theme.neutral.rim }
            Picture { name: "info"; size: 44; anchors.centerIn: parent }
        }
    }
}
