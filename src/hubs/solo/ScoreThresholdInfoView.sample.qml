import QtQuick
import Brisundal.Solo

ScoreThresholdInfoView {
    function card(picture, amount) { return { picture, amount, label: "", layers: [], remoteKind: -1, remoteNumber: -1, copies: 1, chest: false } }

    dialog: ScoreThresholdInfoDialog { open: true }
    totalScore: 260
    rewards: [card("gem", 8), card("ticket", 1), card("token_race", 25)]
}
