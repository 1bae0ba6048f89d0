import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu
import Brisundal.Content
import Brisundal.League

/** The premier league beside Play, for as long as there is one. */
RailIcon {
    id: icon

    property var league: LeagueEntry { }

    objectName: "league"
    visible: league.available
    picture: pack.files.icon ? "" : "trophy"
    source: pack.files.icon ?? ""
    ground: Theme.neutral
    requiredLevel: league.missingLevel
    endTime: league.end
    caption: Texts.of(league.coming ? "league_soon" : "tournament_end_short")
    onClicked: Routes.open("Menu/Leaderboard")

    ContentItem { id: pack; key: icon.league.pack }
}
