import QtQuick
import Brisundal.Chests
import Brisundal.Data

ChestInfoView {
    readonly property var variants: ["sale", "none", "one", "many"]
    property string variant

    function line(picture, amount, chance) {
        return { picture, amount: Texts.digits(amount), chance: chance ? Texts.of("percent", chance) : "-" }
    }

    dialog: DialogChestInfo {
        open: true
        name: "chest2"
        model: "gold"
        turns: Texts.of("turns") + " " + Texts.amount(2, "times")
        lines: [line("gem", "10 - 60", 45), line("experience", "50 - 150", 20), line("token_dice", "10", 20),
            line("ticket_road", "2", 8), line("ticket_world", "2", 7), line("ticket_duel", "-", 0)]
        chestCount: ({ sale: -1, none: 0, one: 1, many: 12 })[variant] ?? 0
        price: 49000
    }
}
