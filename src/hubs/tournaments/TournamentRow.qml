import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Tournaments

/** A tournament in a list: on the Events tab, or in the choice of games. */
Tappable {
    id: row
    objectName: card.title ?? ""

    property alias tournamentId: banner.tournamentId
    property alias place: banner.place
    property var card: banner.card

    implicitWidth: 1000
    implicitHeight: 400
    onClicked: {
        Sound.play("Click") // not when it is pressed: that may be a swipe
        banner.onClick()
    }

    TournamentBanner { id: banner }

    background: Plate {
        id: plate
        ground: PackGround { colors: row.card.colors }
        sunk: row.down ? 1 : 0

        Item {
            y: plate.surfaceY
            width: plate.width
            height: plate.height - plate.depth

            FramedArt { anchors.fill: parent; source: row.card.background ?? ""; ground: plate.ground }
            Rectangle { // what can't be played lies in the shade
                anchors.fill: parent
                radius: plate.radius
                color: Theme.shade
                opacity: row.card.phase !== "running" || row.card.requiredLevel > 0 ? 0.45 : 0
            }
            Picture {
                id: hero
                size: row.width * 0.33
                source: row.card.hero ?? "qrc:/assets/pictures/trophy.svg"
                anchors { left: parent.left; leftMargin: 16; bottom: parent.bottom; bottomMargin: 14 }
            }
            GameText {
                id: title
                anchors { left: hero.right; right: parent.right; rightMargin: 36 }
                y: 22
                height: 84
                horizontalAlignment: Text.AlignRight
                text: Texts.of(row.card.title ?? "")
                font.pixelSize: 62
                wrapMode: Text.NoWrap
                style: Text.Outline
                styleColor: Theme.outline
            }
            TournamentTimer { card: row.card; anchors { top: title.bottom; right: parent.right; rightMargin: 32 } }
            Column {
                anchors { right: action.left; rightMargin: 18; bottom: action.bottom; bottomMargin: 6 }
                spacing: 10
                BannerFact { picture: "coin"; text: row.card.coins ?? ""; anchors.right: parent.right }
                BannerFact { picture: "trophy"; prize: "coin"; text: row.card.coinWinners ?? ""; anchors.right: parent.right }
                BannerFact { picture: "trophy"; text: row.card.winners ?? ""; anchors.right: parent.right }
            }
            TournamentBannerButton {
                id: action
                card: row.card
                width: row.width * 0.36
                anchors { right: parent.right; bottom: parent.bottom; margins: 30; bottomMargin: 26 }
                onClicked: banner.onClick()
            }
            Row {
                anchors { left: parent.left; leftMargin: 28 }
                y: -14
                spacing: 12
                BannerBadge { key: row.card.badge ?? "" }
                BannerFact { picture: "token_snake"; text: row.card.tokens > 0 ? Texts.number(row.card.tokens) : "" }
            }
        }
    }
}
