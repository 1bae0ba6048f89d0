import QtQuick
import Brisundal.Ads
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Freegames

/** The free games, below the track that their wins fill. */
DialogFrame {
    id: view
    objectName: "freeGames"

    property alias track: track.data
    property alias ad: banner.ad
    readonly property real rowWidth: bodyWidth - 2 * Theme.margin

    title: Texts.of("free_games")
    closeButton: true
    bodyWidth: 1000

    Slot { id: track; place: "FreeGames/Track"; visible: children.length > 0 }
    Column {
        spacing: 32
        Repeater {
            model: view.dialog.kinds
            FreeGameCard {
                required property string modelData
                kind: modelData
                width: view.rowWidth
                height: Math.min(330, (view.height - 1000) / 3 - 32)
                onClicked: view.dialog.play(kind)
            }
        }
        Picture { visible: none.visible; name: "empty_games"; size: 420; anchors.horizontalCenter: parent.horizontalCenter }
        GameText {
            id: none
            visible: view.dialog.kinds.length === 0
            width: view.rowWidth
            height: 200
            text: Texts.of("no_free_games")
        }
    }
    BannerAd { id: banner; width: view.rowWidth; placement: Ads.BannerAdFreeGame }
}
