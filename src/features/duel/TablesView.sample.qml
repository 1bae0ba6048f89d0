import QtQuick
import Brisundal.Duel

TablesView {
    readonly property var variants: ["typical", "many"]
    property string variant

    function table(number, entrance, prize, multiplier) {
        return { name: "duel_table_" + number, picture: "duel_table_" + number, entrance, prize, multiplier, free: false, tickets: 1 }
    }

    dialog: RealtimeSelectTableDialog { open: true }
    tables: [table(1, 0, 5, 1), table(2, 20, 36, 2), table(3, 50, 90, 3)]
        .concat(variant === "many" ? [table(3, 12500, 22500, 10), table(3, 50, 90, 5)] : [])
}
