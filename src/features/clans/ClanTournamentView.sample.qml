import QtQuick
import Brisundal.Clans
import Brisundal.Leaderboard

ClanTournamentView {
    id: sample

    readonly property var variants: ["play", "guest", "coming"]
    property string variant: "play"

    dialog: SampleScreen {
        property int offer: ({ play: ClanTournamentResult.Play, guest: ClanTournamentResult.NoClan, coming: ClanTournamentResult.NotYetStarted })[sample.variant]
        property bool hasReward: sample.variant === "coming"
        title: "ClanWar"
        hasRangeReward: false
        phase: sample.variant === "coming" ? LeaderboardScreen.PreStart : LeaderboardScreen.Running
        list: SampleClans {
            function row(rank) { return sample.variant === "coming" ? { id: -1, name: "???", logo: rank, rank, wins: rank < 6 } : clan(rank - 1) }
            ranks: [1, 2, 3, 4, 5, 6, 7, 12]
        }
    }
}
