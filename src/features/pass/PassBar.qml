import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Pass

/** The pass on the home page: how far the next tier is, and what waits or how long the season lasts. */
Tappable {
    id: bar
    objectName: "passBar"

    property var pass: MenuBattlePass

    visible: pass.running
    implicitWidth: 576
    implicitHeight: Theme.touch
    onPressed: Sound.play("Click")
    onClicked: MenuBattlePass.onClick()

    background: Plate { id: plate; ground: PassGround { } sunk: bar.down ? 1 : 0 }
    contentItem: Item {
        Item {
            id: icon
            width: 104
            height: 104
            y: 14 + plate.surfaceY
            anchors { left: parent.left; leftMargin: 16 }
            PassCurrency { visible: !bar.pass.showsWheel; size: 104 }
            Picture { visible: bar.pass.showsWheel; name: "wheel"; size: 104 }
            FlightTarget { resource: "battlePass" }
        }
        GameText {
            anchors { left: fill.left; right: news.left; rightMargin: 8 }
            y: 12 + plate.surfaceY
            height: 60
            text: Texts.of("battle_pass")
            color: PassSkin.goldenTextColor
            horizontalAlignment: Text.AlignLeft
            font.pixelSize: 34
            wrapMode: Text.NoWrap
        }
        Item {
            id: news
            anchors.right: fill.right
            y: 16 + plate.surfaceY
            width: 228
            height: 54
            CountDownLabel { visible: !bar.pass.call && bar.visible; anchors.right: parent.right; targetTime: bar.pass.endTime; textSize: Theme.tiny }
            RoundedBox {
                visible: bar.pass.call
                anchors.fill: parent
                radius: height / 2
                color: Theme.go.high
                border { width: 3; color: Theme.go.rim }
                GameText {
                    anchors { fill: parent; leftMargin: 14; rightMargin: 14 }
                    text: bar.pass.call ? Texts.of(bar.pass.call) : ""
                    color: Theme.go.text
                    font.pixelSize: Theme.tiny
                    wrapMode: Text.NoWrap
                }
                Shine { anchors { margins: 4; bottomMargin: 4 } }
            }
        }
        PassFillBar {
            id: fill
            anchors { left: icon.right; leftMargin: 12; right: parent.right; rightMargin: 24 }
            y: 78 + plate.surfaceY
            height: 40
            fraction: bar.pass.progress
        }
        CountBadge { count: bar.pass.unclaimed; y: -14; anchors { left: parent.left; leftMargin: -14 } }
    }
}
