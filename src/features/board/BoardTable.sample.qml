import QtQuick
import Brisundal.Board

BoardTable {
    id: sample

    readonly property var variants: ["playing", "overview", "finished"]
    property string variant
    readonly property int board: Math.max(0, variants.indexOf(variant))
    readonly property var laid: [[3, 17], [13, 28], [24, 38], [34, 47], [19, 5], [30, 15], [45, 29]].map(([from, to]) => ({ snake: to < from, from, to }))

    function prize(picture, amount) { return { picture, amount, layers: [], remoteKind: -1, remoteNumber: -1, label: "", copies: 1, chest: false } }
    function seat(name, place, score) {
        const layers = ["face_1", "eye_1", "mouth_2", "hair_" + (1 + place)].map((part) => "avatar/" + part)
        return { userId: name ? 100 + place : 0, place, score, board: 1 + place % 3, eligible: score > 0, mine: place === 1,
            card: { name, layers: name ? layers : [], picture: name ? "" : "question", premium: false } }
    }
    function cell(index) {
        const link = laid.find((it) => it.from === index)
        const reward = { 6: prize("gem", 5), 9: prize("token_snake", 2), 23: prize("token_dice", 1), 32: prize("gem", 10) }[index]
        return index === 48 ? { kind: "final", score: 100, reward: sample.board ? undefined : prize("gem", 25) } : link ? { kind: link.snake ? "snake" : "ladder", score: link.snake ? -10 : 15 }
            : reward ? { kind: "reward", score: 0, reward } : [2, 7, 11, 16, 21, 37, 43].includes(index) ? { kind: "score", score: 20 } : { kind: "none", score: 0 }
    }

    play: QtObject {
        property int size: 7
        property int boardCount: 3
        property int currentBoardIndex: sample.board
        property int ownBoardIndex: sample.board === 2 ? 2 : 0
        property bool hasNextBoard: sample.board < 2
        property bool eyeModeActive: sample.variant === "overview"
        property bool pagesShown: eyeModeActive
        property date endTime: new Date(Date.now() + 5.5e7)
        property var links: [sample.laid, sample.laid, sample.laid]
        property var cells: Array.from({ length: 49 }, (_, index) => sample.cell(index))
        property var prizes: [[prize("gem", 200), prize("chest_ruby", 0)], [prize("gem", 100), prize("ticket", 3), prize("chest_gold", 0)], [], [], [prize("gem", 5)]]
        property QtObject roll: QtObject {
            property int cost: 2
            property var faces: sample.board ? [0, 0] : [4, 6]
            property var guides: sample.board ? [-1, -1] : [PlayerHandler.Used, PlayerHandler.Usable]
            property bool busy: false
            property bool finished: sample.variant === "finished"
        }
        property QtObject players: QtObject {
            property int gait: PlayerHandler.Placed
            property var owners: Array.from({ length: 49 }, (_, index) => ({ 2: 0, 7: 1, 6: 2 })[index] ?? -1)
            property var pieces: [[sample.board === 2 ? 48 : 22, 1, 0], [10, 2, 0], [10, 2, 1], [0, 1, 0]]
                .map(([cell, sharing, spot], slot) => ({ shown: true, mine: slot === 0, cell, sharing, spot }))
            property var standings: [seat("Mina", 1, 85), seat("Alexandrina", 0, 1240), seat("آرش", 2, 40), seat("Deniz", 3, 0),
                ...[4, 5, 6].slice(0, sample.board ? 3 : 1).map((place) => seat("", place, 0))]

            signal stepped(int cell)
            signal gained(int cell)
        }
    }
}
