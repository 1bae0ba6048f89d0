import QtQuick
import Brisundal.Data
import Brisundal.Leaderboard

/** For samples: a ranking of made-up players. */
RankingList {
    property var ranks: [1, 2, 3, 4, 41, 42, 43, 1044, 12046]
    property int playerRank: 42

    function prize(picture, amount) { return { picture, amount, layers: [], remoteKind: -1, remoteNumber: -1, label: "", copies: 1, chest: false } }
    function row(rank) {
        const names = ["Mina", "Alexandrina Konstantinova", "Deniz", "آرش", "Bartholomew"]
        const layers = ["face_" + (1 + rank % 3), "eye_" + (1 + rank % 2), "mouth_" + (1 + rank % 3), "hair_" + (1 + rank % 7)]
        return {
            rank, userId: 100 + rank, mine: rank === playerRank, score: Texts.number(Math.round(250000 / (rank + 4))),
            card: { name: names[rank % 5], level: Texts.number(3 + rank % 40), layers: layers.map((part) => "avatar/" + part), picture: "", clanLogo: rank === 2 ? 3 : -1, premium: rank === 3, me: false },
            prizes: rank === 1 ? [prize("gem", 1500), prize("ticket", 10), prize("chest_gold", 0)] : rank < 4 ? [prize("gem", 250), prize("ticket", 5)] : rank < 900 ? [prize("gem", 20)] : []
        }
    }

    Component.onCompleted: show(ranks.map(row), playerRank)
}
