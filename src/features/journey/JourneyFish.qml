import QtQuick
import Brisundal.Data
import Brisundal.Journey
import Brisundal.Kit

/** Now and then it swims across its parent, each time at another height. */
Item {
    id: fish

    property color color
    property bool turned

    x: 20
    transform: Scale { xScale: fish.turned ? 1 : -1; origin.x: 35 }
    Behavior on x { NumberAnimation { duration: 2600; easing.type: Easing.InOutSine } }
    Behavior on y { NumberAnimation { duration: 2600; easing.type: Easing.InOutBack } }

    Rectangle { x: -12; y: 7; width: 28; height: 28; radius: 5; rotation: 45; color: Qt.darker(fish.color, 1.2) }
    Rectangle { width: 72; height: 42; radius: 21; color: fish.color }
    Rectangle { x: 50; y: 11; width: 10; height: 10; radius: 5; color: Theme.outline }
    IdleMotion {
        pause: 5 + 4 * Math.random()
        running: fish.visible
        onPlay: {
            fish.turned = !fish.turned
            fish.x = fish.turned ? fish.parent.width - 100 : 20
            fish.y = 100 * Math.random()
        }
    }
}
