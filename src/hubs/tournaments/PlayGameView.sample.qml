import QtQuick
import Brisundal.Tournaments

PlayGameView {
    id: sample

    readonly property SampleCards cards: SampleCards { folder: Qt.resolvedUrl("../../../assets/content/master/addressables/tournaments") }

    dialog: PlayGameDialog { open: true }
    hottest: [cards.card("pirate_cove", { badge: "hottest_tournament_label" }), cards.card("desert_nights", { unfinished: true })]
    row: TournamentRow { required property var modelData; card: modelData; width: sample.rowWidth; height: 380 }
}
