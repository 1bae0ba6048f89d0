import QtQuick
import Brisundal.Content
import Brisundal.Data
import Brisundal.Diceworld
import Brisundal.Kit
import Brisundal.Menu
import Brisundal.Tournaments

/** The dice world in the carousel of the home page. Each world may dress it. */
BannerCard {
    id: view
    objectName: "diceWorldBanner"

    property int worldId
    property alias tournamentId: banner.tournamentId
    property var card: banner.card

    ground: PackGround { colors: view.card.colors }
    locked: view.card.requiredLevel > 0
    onClicked: banner.onClick()

    DiceWorldBannerController { id: banner; place: TournamentBanner.Carousel }
    FramedArt { anchors.fill: parent; source: view.card.background ?? ""; ground: view.ground; radius: 56 }
    LiveopsObjectHolder {
        key: view.worldId > 0 ? "dice_world_" + view.worldId : ""
        anchors { fill: parent; margins: 20; topMargin: 160; bottomMargin: 110 }
        Picture { name: "globe"; size: 280; anchors.centerIn: parent }
    }
    GameText {
        x: 36
        y: 22
        width: parent.width - 72
        height: 84
        text: Texts.of("DiceWorld")
        font.pixelSize: 64
        wrapMode: Text.NoWrap
        style: Text.Outline
        styleColor: Theme.outline
    }
    TournamentTimer { card: view.card; y: 104; anchors.horizontalCenter: parent.horizontalCenter }
    TournamentBannerButton {
        card: view.card
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 22 }
        onClicked: view.clicked()
    }
}
