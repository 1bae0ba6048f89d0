import QtQuick
import Brisundal.Data
import Brisundal.Tournaments

Item {
    id: sample

    readonly property var variants: ["typical", "others", "empty"]
    property string variant

    SampleCards { id: cards; folder: Qt.resolvedUrl("../../../assets/content/master/addressables/tournaments") }
    EventsPage {
        anchors { fill: parent; topMargin: 190; bottomMargin: 196 }
        rows: ({
            typical: [
                cards.card("pirate_cove", { badge: "new_tournament_label", entrance: { tickets: 1, free: true, takesGoldenTicket: true } }),
                cards.card("desert_nights", { badge: "hottest_tournament_label", tokens: 3, coins: Texts.number(128500) }),
                cards.card("star_voyage", { requiredLevel: 12 })
            ],
            others: [
                cards.card("jungle_temple", { unfinished: true, badge: "new_user_tournament_label" }),
                cards.card("candy_carnival", { phase: "coming" }),
                cards.card("frozen_peak", { phase: "finished", until: new Date(0) })
            ]
        })[sample.variant] ?? []
        row: TournamentRow { required property var modelData; card: modelData }
    }
}
