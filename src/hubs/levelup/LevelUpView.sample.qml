import QtQuick
import Brisundal.Levelup

LevelUpView {
    id: sample

    readonly property var variants: ["typical", "extreme", "bare"]
    property string variant

    dialog: QtObject {
        property bool open: true
        property int newLevel: sample.variant === "extreme" ? 128 : 4
        property int gems: sample.variant === "extreme" ? 2500 : sample.variant === "bare" ? 0 : 5
    }
}
