import QtQuick
import Brisundal.Chests
import Brisundal.Data
import Brisundal.Kit

/** A gift on the month's track: wrapped and with its day, opened, or missed. */
Tappable {
    id: gift

    property int day
    property string look ///< what the names of its two pictures begin with
    property bool gained ///< it shakes from then on, until it is `opened`
    property bool opened
    property bool missed
    property real lifted: opened ? 1 : 0

    width: Theme.touch
    height: 250
    scale: down ? 0.92 : 1
    onPressed: Sound.play("Click")
    Behavior on lifted {
        SequentialAnimation {
            ScriptAction { script: sparks.burst() }
            NumberAnimation { duration: 350; easing.type: Easing.OutBack }
        }
    }

    Item {
        width: gift.width
        height: gift.width
        opacity: gift.missed ? 0.4 : 1
        Picture { name: gift.look + "_body"; size: gift.width }
        Picture { name: gift.look + "_head"; size: gift.width; y: -26 * gift.lifted; rotation: 18 * gift.lifted }
        Sparks { id: sparks; anchors.centerIn: parent; scale: 0.4 }
        SequentialAnimation on rotation {
            running: gift.gained && !gift.opened
            loops: 3
            NumberAnimation { to: -10; duration: 40 }
            NumberAnimation { to: 10; duration: 80 }
            NumberAnimation { to: 0; duration: 40 }
        }
    }
    Picture {
        x: 40
        y: 186
        name: gift.missed ? "close" : "check"
        size: 64
        scale: gift.gained || gift.missed ? 1 : 0
        Behavior on scale { NumberAnimation { duration: 600; easing.type: Easing.OutBack } }
    }
    GameText { visible: !gift.gained && !gift.missed; y: 186; width: gift.width; height: 64; text: Texts.number(gift.day); color: Theme.highlight }
}
