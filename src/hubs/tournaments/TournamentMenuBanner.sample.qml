import QtQuick
import Brisundal.Data
import Brisundal.Tournaments

Item {
    SampleCards { id: cards; folder: Qt.resolvedUrl("../../../assets/content/master/addressables/tournaments") }
    Column {
        anchors.centerIn: parent
        spacing: 30
        TournamentMenuBanner { card: cards.card("new_user_silver", { title: "feature_newUserTournamentSilver_title", coinWinners: Texts.number(10), badge: "new_user_tournament_label", entrance: { tickets: 1, free: true, takesGoldenTicket: true } }) }
        TournamentMenuBanner { card: cards.card("premier_league", { requiredLevel: 12, tokens: 2, coins: "+" + Texts.number(12500), coinWinners: Texts.of("all") }) }
        TournamentBannerButton { card: cards.card("", { awaitsMedal: true }); anchors.horizontalCenter: parent.horizontalCenter }
        EntranceButton { entrance: cards.card("").entrance; goldenUntil: new Date(Date.now() + 9e5); anchors.horizontalCenter: parent.horizontalCenter }
    }
}
