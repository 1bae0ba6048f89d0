import QtQuick
import Brisundal.Data
import Brisundal.Prizes

Item {
    id: sample

    readonly property var variants: ["typical", "empty"]
    property string variant

    function card(picture, amount, label = "") { return { picture, amount, label, layers: [], remoteKind: -1, remoteNumber: -1, copies: 1, chest: false } }
    function row(title, picture, rewards) { return { id: 1, title, picture, album: -1, rewards } }

    RewardsPage {
        anchors { fill: parent; topMargin: 190; bottomMargin: 196 }
        chestCounts: sample.variant === "empty" ? [0, 0, 0] : [12, 1, 0]
        rows: sample.variant === "empty" ? [] : [
            sample.row(Texts.of("reward_winner_1") + " Pirate Cove", "cup_1", [sample.card("gem", 500), sample.card("chest_silver", 0, Texts.of("chest1"))]),
            sample.row(Texts.of("reward_winner_x", 125) + " The Great Winter Championship of the Frozen Peak 12", "trophy",
                ["gem", "ticket", "coin", "token_dice", "experience"].map((picture) => sample.card(picture, 1250))),
            sample.row(Texts.of("comeback_gift"), "gift", [sample.card("gem", 25)])
        ]
    }
}
