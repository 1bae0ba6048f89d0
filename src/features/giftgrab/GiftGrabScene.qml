import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu
import Brisundal.Rewards
import Brisundal.Giftgrab

/** The wheel of levels, four boxes, and what has been gathered. The start and the revive lie over them. */
PageFrame {
    id: scene

    property GiftGrabManager round: GiftGrabManager { }
    readonly property Ground golden: Ground { high: "#c97d08"; low: "#9a5600"; rim: "#ffe9a0"; edge: "#4d2400" }
    readonly property Ground festive: Ground { high: "#c42a86"; low: "#931a6a"; rim: "#ffb0dc"; edge: "#430c46" }

    objectName: "giftGrabScene"
    title: Texts.of(round.gold ? "gift_grab_gold" : "gift_grab")
    ground: round.gold ? golden : festive
    infoButton: true
    onBack: round.onClickBack()
    onInfo: round.onClickInfo()
    Component.onCompleted: if (round.state === GiftGrabManager.Opening) round.open()

    Connections {
        target: scene.round
        function onRenewed() { renew.restart() }
        function onPrizeFlies(box, place) {
            const from = boxes.itemAt(box)
            const room = Math.min(place, Math.floor(strip.width / strip.cell) - 1)
            strip.positionViewAtIndex(Math.min(place, strip.count - 1), ListView.Contain)
            const start = from.mapToItem(flier.parent, 100, 10)
            flier.card = from.shown.card
            flier.x = start.x
            flier.y = start.y
            flight.target = strip.mapToItem(flier.parent, (Texts.rightToLeft ? strip.width - (room + 1) * strip.cell : room * strip.cell) - 20, -30)
            flight.restart()
        }
    }

    Rays { anchors.centerIn: table; size: 1300; opacity: 0.25; turning: false }
    ArcLayout {
        id: arc
        y: 120
        width: parent.width
        height: 250
        peak: Qt.point(width / 2, 86)
        side: Qt.point(width / 2 + 440, 194)
        distance: 152
        moveSpeed: 0.4
        reach: 3
        model: scene.round.table.count ?? 0
        index: scene.round.level - 1
        delegate: LevelItem { level: parent.index + 1; away: parent.away; special: scene.round.table.jackpots.includes(level) }
    }
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; top: arc.bottom; topMargin: -30 }
        spacing: 16
        GameText { height: 80; text: Texts.of("next_super_jackpot"); font.pixelSize: Theme.small; wrapMode: Text.NoWrap }
        LevelBadge { size: 80; level: scene.round.nextSuperLevel < 0 ? "-" : Texts.number(scene.round.nextSuperLevel) }
    }
    Grid {
        id: table
        anchors.horizontalCenter: parent.horizontalCenter
        y: (arc.y + arc.height + 40 + tray.y - height) / 2
        columns: 2
        columnSpacing: 60
        enabled: scene.round.state === GiftGrabManager.Picking
        Repeater {
            id: boxes
            model: 4
            GiftBox {
                required property int index
                objectName: "box" + index
                shown: scene.round.boxes[index]
                gold: scene.round.gold
                enabled: !open
                onClicked: scene.round.onGiftBoxSelected(index)
            }
        }
        SequentialAnimation {
            id: renew
            NumberAnimation { target: table; property: "scale"; to: 0; duration: 380; easing.type: Easing.InBack }
            NumberAnimation { target: table; property: "scale"; to: 1; duration: 500; easing.type: Easing.OutBack }
        }
    }
    Plate {
        id: tray
        anchors { horizontalCenter: parent.horizontalCenter; bottom: exit.top; bottomMargin: 32 }
        width: 984
        height: 230
        ground: Theme.bar
        depth: 0
        GameText { anchors { fill: parent; margins: Theme.gap } visible: strip.count === 0; text: Texts.of("gift_grab_pick"); color: Theme.textSoft }
        ListView {
            id: strip
            readonly property int cell: 156
            anchors { fill: parent; margins: 20 }
            orientation: ListView.Horizontal
            clip: true
            model: scene.round.prizes
            delegate: Item {
                required property var modelData
                width: strip.cell
                height: strip.height
                ResourceItem { anchors.centerIn: parent; card: parent.modelData; size: 118; textSize: Theme.small }
            }
        }
    }
    GameButton {
        id: exit
        objectName: "takeHome"
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Theme.margin }
        width: 760
        enabled: scene.round.canLeave
        text: Texts.of("gift_grab_exit")
        ground: Theme.go
        onClicked: scene.round.onBtnExitWithRewards()
    }
    ResourceItem {
        id: flier
        visible: flight.running
        card: ({ picture: "", layers: [], remoteKind: -1, amount: 0, label: "", copies: 1 })
        ParallelAnimation {
            id: flight
            property point target
            NumberAnimation { target: flier; property: "x"; to: flight.target.x; duration: 1000; easing.type: Easing.OutCubic }
            NumberAnimation { target: flier; property: "y"; to: flight.target.y; duration: 1000; easing.type: Easing.OutCubic }
            NumberAnimation { target: flier; property: "scale"; from: 1; to: 0.6; duration: 1000 }
        }
    }

    RoundPanel {
        objectName: "startPanel"
        open: scene.round.state === GiftGrabManager.Start
        ground: scene.ground
        title: Texts.of("gift_grab_hidden")

        CentredGrid {
            width: parent.width
            cellWidth: 264
            cellHeight: 340
            spacing: 12
            SpecialPrize {
                readonly property int count: scene.round.table.leadingJackpots ?? 1
                readonly property int first: scene.round.table.jackpots?.[0] ?? 1
                card: ({ picture: "star", layers: [], remoteKind: -1, amount: count, label: "", copies: 1 })
                words: Texts.of("jackpot_on_stage")
                level: Texts.digits(count < 2 ? "" + first : first + "-" + (first + count - 1))
            }
            Repeater {
                model: scene.round.table.specials
                SpecialPrize {
                    required property var modelData
                    card: modelData.card
                    words: Texts.of("hidden_on_stage")
                    level: Texts.number(modelData.level)
                }
            }
        }
        CountDownLabel {
            objectName: "freeAgain"
            anchors.horizontalCenter: parent.horizontalCenter
            targetTime: scene.round.gold ? GiftGrab.freeAt : new Date(NaN)
            label: "gift_grab_timer_title"
            textSize: Theme.normal
        }
        PriceButton {
            objectName: scene.round.gold ? "buyGold" : "startFree"
            visible: !scene.round.gold || scene.round.goldPrice >= 0
            width: parent.width
            text: Texts.of(scene.round.gold ? "gift_grab_buy" : "gift_grab_start")
            currency: scene.round.gold ? "money" : "free"
            price: scene.round.gold ? scene.round.goldPrice : 0
            onClicked: scene.round.gold ? scene.round.onBuyGoldClick() : scene.round.onBtnStartClick()
        }
    }
    RoundPanel {
        objectName: "revivePanel"
        open: scene.round.state === GiftGrabManager.Lost
        title: Texts.of("gift_grab_empty")

        GameText { width: parent.width; text: Texts.of("gift_grab_revive_about"); fontSizeMode: Text.FixedSize }
        CentredGrid {
            width: parent.width
            cellWidth: 150
            cellHeight: 210
            spacing: 44
            Repeater {
                model: scene.round.prizes
                ResourceItem { required property var modelData; card: modelData; size: 150 }
            }
        }
        PriceButton {
            objectName: "revive"
            width: parent.width
            text: Texts.of("gift_grab_revive")
            price: scene.round.reviveCost
            affordable: UserResourceManager.gem.amount >= price
            onClicked: scene.round.onReviveClick()
        }
        GameButton {
            objectName: "giveUp"
            width: parent.width
            text: Texts.of("gift_grab_give_up")
            ground: Theme.stop
            onClicked: scene.round.onGiveUpClick()
        }
    }
    HeaderCounter {
        objectName: "gems"
        y: -20
        anchors { right: parent.right; rightMargin: Theme.gap }
        picture: "gem"
        held: UserResourceManager.gem.amount
        onClicked: Routes.open("Shop/Open/gem")
    }
}
