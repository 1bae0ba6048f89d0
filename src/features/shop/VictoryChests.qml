import QtQuick
import Brisundal.Chests
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Match
import Brisundal.Shop

/** The chests that a match has won, among its rewards. Each hops until it is opened. */
Row {
    id: chests

    property var result: null
    readonly property MatchResult match: result as MatchResult
    property list<ChestRewardItem> kinds: [
        ChestRewardItem { result: chests.match; chestId: 1 },
        ChestRewardItem { result: chests.match; chestId: 2 },
        ChestRewardItem { result: chests.match; chestId: 3 }
    ]

    visible: Array.from(kinds).some((kind) => kind.shown)

    Repeater {
        model: chests.kinds
        Item {
            id: place
            required property ChestRewardItem modelData
            readonly property ChestRewardItem item: modelData
            visible: item.shown
            width: 270
            height: 310
            opacity: item.amount > 0 ? 1 : 0
            Behavior on opacity { NumberAnimation { duration: 900; easing.type: Easing.InCubic } }

            Rays { size: 330; anchors.centerIn: chest }
            ChestModel {
                id: chest
                visible: !place.item.opening
                model: place.item.model
                opened: place.item.amount === 0
                size: 200
                x: 35
                y: -14
                transformOrigin: Item.Bottom
            }
            GameText {
                y: 122
                width: parent.width
                height: 50
                text: Texts.of("chest" + place.item.chestId) + " " + Texts.digits("x" + place.item.amount)
                font.pixelSize: Theme.small
                minimumPixelSize: 22
                wrapMode: Text.NoWrap
                style: Text.Outline
                styleColor: Theme.outline
            }
            GameButton {
                objectName: "open_chest"
                y: 170
                width: parent.width
                enabled: place.item.amount > 0 && !place.item.opening
                ground: Theme.reward
                text: Texts.of("chest_open")
                onClicked: place.item.onClickOpen()
            }
            IdleMotion { pause: 2; running: place.visible; onPlay: hop.restart() }
            NumberAnimation { id: hop; target: chest; property: "rotation"; from: 9; to: 0; duration: 800; easing.type: Easing.OutElastic }
        }
    }
}
