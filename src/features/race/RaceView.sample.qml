import QtQuick
import Brisundal.Data
import Brisundal.Race

RaceView {
    readonly property var variants: ["racing", "won", "lost", "loading"]
    property string variant

    function prize(picture, amount) {
        return { picture, amount, layers: [], remoteKind: -1, label: "", copies: 1 }
    }
    function racer(name, look, score, medal = 0, more = {}) {
        const layers = ["face_", "eye_", "mouth_", "hair_"].map(part => "avatar/" + part + look)
        const card = Object.assign({ name, level: Texts.number(12), layers, picture: "", clanLogo: -1, premium: false, me: false }, more)
        return { card, userId: -1, from: score, score, medal }
    }

    dialog: RaceEventDialog { open: true }
    race: ({
        loading: variant === "loading",
        winScore: 100,
        prizes: [prize("chest_gold", 1), prize("gem", 60)].concat(variant === "lost" ? [] : [prize("ticket", 3)]),
        endTime: new Date(Date.now() + 5.5e6),
        over: variant !== "racing",
        prizeWaits: variant === "won",
        canClaim: variant === "won",
        flightTime: 0.1,
        airplanes: [
            racer("Mina", 1, variant === "racing" ? 72 : 100, variant === "racing" ? 0 : 1),
            racer("Alexandrina Konstantinova", 2, 48, 0, { premium: true, clanLogo: 2 }),
            racer("", 0, variant === "won" ? 100 : 35, variant === "won" ? 2 : 0, { me: true }),
            racer("نازنین", 4, 0),
            racer("Oscar", 5, 17)
        ]
    })
}
