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
    property var prizes: round.prizes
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
            const start = from.mapToItem(flier.parent, 100, 10), end = tray.showPlace(place, flier.parent)
            flier.card = from.shown.card
            flier.x = start.x
            flier.y = start.y
            flight.target = Qt.point(end.x - flier.width / 2, end.y - flier.height / 2)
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
    GoldLock {
        anchors.fill: table
        locked: scene.round.gold && [GiftGrabManager.Locking, GiftGrabManager.Start].includes(scene.round.state)
    }
    PrizeStrip {
        id: tray
        anchors { horizontalCenter: parent.horizontalCenter; bottom: exit.top; bottomMargin: 32 }
        prizes: scene.prizes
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

    StartPanel { round: scene.round; ground: scene.ground }
    RevivePanel { round: scene.round; prizes: scene.prizes }
    HeaderCounter {
        objectName: "gems"
        y: -20
        anchors { right: parent.right; rightMargin: Theme.gap }
        picture: "gem"
        held: UserResourceManager.gem.amount
        onClicked: Routes.open("Shop/Open/gem")
    }
}
