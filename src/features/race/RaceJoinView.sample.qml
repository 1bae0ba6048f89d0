import QtQuick
import Brisundal.Data
import Brisundal.Race

RaceJoinView {
    readonly property var variants: ["gift", "plain"]
    property string variant

    dialog: RaceEventJoinDialog { open: true }
    description: Texts.of("RaceEventJoinDesc", 100, 30)
    gift: variant === "plain" ? undefined : { picture: "ticket_golden", amount: 0, layers: [], remoteKind: -1, label: Texts.duration(1800), copies: 1 }
}
