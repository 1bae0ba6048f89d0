import QtQuick
import Brisundal.Goldennights

GoldenNightsView {
    readonly property var variants: ["tables", "loading", "empty"]
    property string variant

    function table(id, picture, colors, entrance, prize, unlockLevel, freeFrom) {
        const look = { titleLabel: "golden_nights_table_" + id, picture: picture, colors: colors }
        return { id: id, look: look, entrance: entrance, prize: prize, unlockLevel: unlockLevel, free: false, freeFrom: freeFrom }
    }

    dialog: GoldenNightsPanel {
        open: true
        covered: variant === "loading"
        tickets: 2
        tables: variant === "empty" ? [] : [
            table(1, "golden_table_green", { high: "#12966b", low: "#0a6a58", edge: "#053f38" }, 1, 20, 0, new Date(Date.now() + 9e4)),
            table(2, "golden_table_red", { high: "#d8344f", low: "#a3173c", edge: "#630c28" }, 3, 70, 0, new Date(NaN)),
            table(3, "golden_table_purple", undefined, 10, 2500, 12, new Date(NaN))
        ]
    }
}
