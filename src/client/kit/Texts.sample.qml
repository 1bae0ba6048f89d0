import QtQuick
import Brisundal.Data
import Brisundal.Kit

Column {
    width: parent.width
    y: Theme.margin * 3
    spacing: Theme.margin

    Repeater {
        model: [
            Texts.number(1234567890),
            Texts.gain(1250), Texts.outOf(1, 3), Texts.of("percent", 50),
            Texts.timer(43509), Texts.timer(125), Texts.timer(7), Texts.timer(3 * 86400),
            Texts.duration(7200), Texts.duration(59),
            Texts.of("required_level", 12), Texts.of("ls_loading_with_counter", 12, 256),
            Texts.player("Alexandrina"), Texts.player("نازنین")
        ]
        GameText {
            required property string modelData
            width: parent.width
            text: modelData
            font.pixelSize: Theme.large
        }
    }
}
