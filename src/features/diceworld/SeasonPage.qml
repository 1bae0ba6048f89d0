import QtQuick
import Brisundal.Content
import Brisundal.Data
import Brisundal.Diceworld
import Brisundal.Kit
import Brisundal.Rewards

/** One season: its master, who has a word for the player, and its levels. */
Item {
    id: page

    required property int index
    required property var modelData
    property var world
    readonly property int hint: world.shown === index ? world.hint : DiceWorld.NoHint

    component Bubble: Plate {
        ground: Theme.paper
        depth: 0
        scale: visible ? 1 : 0.7
        Behavior on scale { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutBack } }
    }
    component Arrow: Rectangle { // out of the bubble's lower edge
        z: -1
        y: parent.height - 28
        width: 56
        height: 56
        rotation: 45
        color: Theme.paper.low
        border { width: 5; color: Theme.outline }
    }

    MouseArea { anchors.fill: parent; onPressed: page.world.hideIfClickedOutside() }
    MasterGlobe {
        id: globe
        objectName: "master"
        season: page.modelData
        albumId: page.world.albumId
        asleep: page.index > page.world.season
        width: Math.min(940, (levels.y + 30) / 1.12)
        x: (page.width - width) / 2
        y: (levels.y + 30 - height) * 0.6
        onClicked: page.world.onClickMaster()

        Picture { visible: globe.asleep; name: "lock"; size: 240; anchors { centerIn: parent; verticalCenterOffset: -40 } }
        Ribbon {
            anchors.horizontalCenter: parent.horizontalCenter
            y: globe.width * 0.85
            width: 660
            text: Texts.of("master_" + page.modelData.master)
        }
        Picture { objectName: "seasonPassed"; visible: page.index < page.world.season; name: "check"; size: 200; y: globe.width * 0.04; anchors { left: parent.left; leftMargin: globe.width * 0.72 } }
    }
    SeasonBar {
        id: levels
        season: page.modelData
        passed: page.world.passed
        current: page.index === page.world.season
        claimed: page.index < page.world.season
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 24; bottomMargin: 76 }
        onGiftClicked: page.world.onClickPrizeInfo()
    }
    Bubble {
        objectName: "speech"
        visible: page.hint === DiceWorld.MasterHint
        anchors.horizontalCenter: parent.horizontalCenter
        y: Math.max(12, globe.y - 40)
        width: 800
        height: 140
        transformOrigin: Item.Bottom
        Arrow { x: 250 }
        GameText { anchors { fill: parent; margins: 18 } text: Texts.of("master_speech_" + page.modelData.master); color: Theme.paper.text; lineHeight: 0.8 }
    }
    Bubble {
        id: prizes
        objectName: "giftHint"
        visible: page.hint === DiceWorld.PrizeHint
        anchors { right: parent.right; rightMargin: 30; bottom: levels.top; bottomMargin: -100 }
        width: 480
        height: 270
        transformOrigin: Item.Bottom
        Arrow { anchors { right: parent.right; rightMargin: 60 } }
        Loader {
            active: prizes.visible
            anchors.centerIn: parent
            sourceComponent: Row {
                spacing: 40
                Repeater {
                    model: page.modelData.gift ? 1 : 0
                    ResourceItem { card: page.modelData.gift; size: 150; textSize: Theme.normal; backed: true }
                }
                MasterPicture { number: page.modelData.master; width: 210; height: 210 }
            }
        }
    }
    Connections {
        target: page.world
        function onMasterPlays(mood) { if (page.index === page.world.season) globe.play(mood) }
    }
}
