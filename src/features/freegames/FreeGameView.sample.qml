import QtQuick
import Brisundal.Freegames

FreeGameView {
    readonly property var variants: ["all", "none"]
    property string variant

    dialog: FreeGameDialog { open: true; kinds: variant === "none" ? [] : ["RealTime", "Physical", "DeckGrid"] }
}
