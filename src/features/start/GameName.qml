import QtQuick
import Brisundal.Kit

/** The game's name: its letters drop in one after the other, and a die lands as the dot on the i. */
Item {
    id: name

    readonly property int letterTime: 50
    readonly property int fallTime: 500

    width: letters.width
    height: letters.height
    LayoutMirroring.enabled: false // it is the same in all languages
    LayoutMirroring.childrenInherit: true

    component Glyph: Text {
        font { family: GameFont.name; weight: Font.Bold; pixelSize: 212 }
    }
    component Letter: Item {
        id: letter

        required property string modelData
        required property int index
        property real distance: 1 ///< to its place

        width: face.implicitWidth
        height: face.implicitHeight
        z: -index
        opacity: distance < 1 ? 1 : 0
        transform: Translate { y: -900 * letter.distance }

        Repeater { // a thick outline, and a lower edge
            model: 16
            Glyph {
                required property int index
                readonly property real angle: index * Math.PI / 8
                x: 13 * Math.cos(angle)
                y: 8 + 17 * Math.sin(angle)
                text: letter.modelData
                color: Theme.outline
            }
        }
        Repeater {
            model: 3
            Glyph {
                required property int index
                y: 12 - 4 * index
                text: letter.modelData
                color: Theme.reward.low
            }
        }
        Glyph {
            id: face
            text: letter.modelData
            color: Theme.paper.low
        }
        SequentialAnimation on distance {
            PauseAnimation { duration: letter.index * name.letterTime }
            NumberAnimation { to: 0; duration: name.fallTime; easing.type: Easing.OutBounce }
        }
    }

    Row {
        id: letters
        Repeater {
            id: all
            model: ["B", "r", "ı", "s", "u", "n", "d", "a", "l"]
            Letter {}
        }
    }
    Picture {
        id: dot

        readonly property Item stem: all.count > 2 ? all.itemAt(2) : null
        property real way: 0 ///< from 0, thrown in, to 1, at rest

        name: "die"
        size: 92
        x: (stem ? stem.x + stem.width / 2 - size / 2 : 0) + 700 * (1 - way)
        y: 14 - 420 * Math.abs(Math.cos(way * Math.PI * 2.5)) * (1 - way)
        rotation: 10 + 720 * (1 - way)
        visible: way > 0
        SequentialAnimation on way {
            PauseAnimation { duration: 300 }
            NumberAnimation { to: 1; duration: 650; easing.type: Easing.OutQuad }
        }
    }
}
