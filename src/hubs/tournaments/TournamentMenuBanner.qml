import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu
import Brisundal.Tournaments

/** A running tournament in the carousel of the home page. */
BannerCard {
    id: view
    objectName: "tournamentBanner"

    property alias tournamentId: banner.tournamentId
    property alias featureType: place.resource ///< under which the journey may unlock it
    property var card: banner.card

    ground: PackGround { colors: view.card.colors }
    onClicked: banner.onClick()

    TournamentBanner { id: banner; place: TournamentBanner.Carousel }
    FlightTarget { id: place }
    FramedArt { anchors.fill: parent; source: view.card.banner ?? ""; ground: view.ground; radius: 56 }
    GameText {
        x: 36
        y: 26
        width: parent.width - 72
        height: 84
        text: Texts.of(view.card.title ?? "")
        font.pixelSize: 64
        wrapMode: Text.NoWrap
        style: Text.Outline
        styleColor: Theme.outline
    }
    TournamentTimer { card: view.card; y: 104; anchors.horizontalCenter: parent.horizontalCenter }
    Column {
        anchors { left: parent.left; bottom: parent.bottom; margins: 30 }
        spacing: 10
        BannerFact { picture: "token_snake"; text: view.card.tokens > 0 ? Texts.number(view.card.tokens) : ""; anchors.left: parent.left }
        BannerFact { picture: "coin"; text: view.card.coins ?? ""; anchors.left: parent.left }
        BannerFact { picture: "trophy"; prize: "coin"; text: view.card.coinWinners ?? ""; anchors.left: parent.left }
    }
    TournamentBannerButton {
        objectName: "enterTournament"
        card: view.card
        anchors { right: parent.right; bottom: parent.bottom; margins: 28; bottomMargin: 22 }
        onClicked: banner.onClick()
    }
    BannerBadge { key: view.card.badge ?? ""; anchors { left: parent.left; leftMargin: 28 } y: -24 }
}
