import QtQuick
import Brisundal.Chests
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Match
import Brisundal.Prizes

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
                size: 250
                x: 10
                y: -10
                transformOrigin: Item.Bottom
            }
            GameText {
                width: parent.width
                height: 50
                text: Texts.of("chest" + place.item.chestId) + " " + Texts.digits("x" + place.item.amount)
                font.pixelSize: Theme.small
                wrapMode: Text.NoWrap
            }
            Plate {
                y: 228
                width: 220
                height: 82
                radius: 28
                depth: 8
                anchors.horizontalCenter: parent.horizontalCenter
                ground: touch.enabled ? Theme.reward : Theme.disabled
                sunk: touch.pressed ? 1 : 0
                GameText { y: parent.surfaceY; width: parent.width; height: 74; text: Texts.of("chest_open"); color: parent.ground.text }
            }
            Tappable {
                id: touch
                objectName: "open_chest"
                anchors.fill: parent
                enabled: place.item.amount > 0 && !place.item.opening
                onPressed: Sound.play("Click")
                onClicked: place.item.onClickOpen()
            }
            IdleMotion { pause: 2; running: place.visible; onPlay: hop.restart() }
            NumberAnimation { id: hop; target: chest; property: "rotation"; from: 9; to: 0; duration: 800; easing.type: Easing.OutElastic }
        }
    }
}
