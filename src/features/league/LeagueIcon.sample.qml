import QtQuick
import Brisundal.League

Item {
    Row {
        anchors.centerIn: parent
        spacing: 40
        LeagueIcon { league: ({ available: true, missingLevel: 0, end: new Date(Date.now() + 5.5e6), coming: false, pack: "" }) }
        LeagueIcon { league: ({ available: true, missingLevel: 3, end: new Date(0), coming: false, pack: "" }) }
        LeagueIcon { league: ({ available: true, missingLevel: 0, end: new Date(0), coming: true, pack: "" }) }
        LeagueIcon { league: ({ available: true, missingLevel: 0, end: new Date(0), coming: false, pack: "" }) }
    }
}
