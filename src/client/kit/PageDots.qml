import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** Which of several pages is shown. Too many for dots are told in numbers. */
Row {
    id: dots

    property int count
    property int current

    visible: count > 1
    height: 48
    spacing: 16

    Repeater {
        model: dots.count <= 12 ? dots.count : 0
        RoundedBox {
            required property int index
            y: 12
            width: index === dots.current ? 56 : 24
            height: 24
            radius: 12
            color: index === dots.current ? Theme.highlight : Qt.alpha(Theme.textSoft, 0.5)
            border { width: 2; color: Theme.outline }
            Behavior on width { NumberAnimation { duration: Theme.quick } }
        }
    }
    GameText {
        visible: dots.count > 12
        height: parent.height
        text: Texts.outOf(dots.current + 1, dots.count)
        color: Theme.textSoft
        font.pixelSize: Theme.small
        wrapMode: Text.NoWrap
    }
}
