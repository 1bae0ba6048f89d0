import QtQuick
import Brisundal.Kit

/** The striped cloth over a market stall. */
Row {
    id: awning

    height: 110

    Repeater {
        model: 9
        Item {
            required property int index
            readonly property Ground cloth: index % 2 ? Theme.paper : Theme.stop
            width: awning.width / 9
            height: awning.height
            Rectangle { y: -60; width: parent.width; height: parent.height + 74; radius: width / 2; color: Theme.shade; opacity: 0.45 }
            Rectangle {
                y: -60
                width: parent.width
                height: parent.height + 60
                radius: width / 2
                gradient: Gradient {
                    GradientStop { position: 0.3; color: cloth.edge }
                    GradientStop { position: 0.7; color: cloth.high }
                    GradientStop { position: 1; color: cloth.low }
                }
            }
        }
    }
}
