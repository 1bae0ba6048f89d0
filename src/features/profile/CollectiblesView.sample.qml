import QtQuick
import Brisundal.Profile

CollectiblesView {
    readonly property var variants: ["covers", "nothing"]
    property string variant

    dialog: DialogCollectibles {
        open: true
        kind: variant === "covers" ? DialogCollectibles.Covers : DialogCollectibles.Albums
        items: variant === "covers" ? [1, 2, 5, 9, 13, 18].map((id) => ({ id })) : []
    }
}
