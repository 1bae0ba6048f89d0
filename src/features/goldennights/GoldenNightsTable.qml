import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** One table: its name, its prize and its entrance; or the level from which the player may sit down at it. */
Plate {
    id: row

    property var table ///< see `GoldenNightsPanel::load`; its `look` is content, and may be empty
    property bool free: table.free
    readonly property bool locked: table.unlockLevel > 0

    signal chosen

    height: 440
    ground: Ground {
        high: row.table.look.colors?.high ?? Theme.special.high
        low: row.table.look.colors?.low ?? Theme.special.low
        edge: row.table.look.colors?.edge ?? Theme.special.edge
        rim: Theme.highlight
    }

    Picture { name: "rays"; size: 400; opacity: 0.5; anchors.centerIn: art }
    Picture {
        id: art
        name: row.table.look.picture ?? "golden_nights"
        size: 360
        y: freeIn.visible ? 4 : 34
        anchors { left: parent.left; leftMargin: 24 }
    }
    CountDownLabel {
        id: freeIn
        anchors { horizontalCenter: art.horizontalCenter; bottom: parent.bottom; bottomMargin: 28 }
        targetTime: row.table.freeFrom
        label: "golden_nights_free_in"
        textSize: Theme.tiny
        onFinished: row.free = true
    }
    Column {
        y: 16
        anchors { left: art.right; right: parent.right; leftMargin: Theme.gap; rightMargin: 36 }
        spacing: 10
        GameText {
            width: parent.width
            height: 104
            text: Texts.of(row.table.look.titleLabel ?? "golden_nights")
            font.pixelSize: 68
            wrapMode: Text.NoWrap
            style: Text.Outline
            styleColor: Theme.outline
        }
        GameText {
            width: parent.width
            height: 100
            text: Texts.of(row.table.look.rewardTitleLabel ?? "golden_nights_prize") + " "
                + Texts.amount(row.table.prize, row.table.look.rewardTypeLabel ?? "gem")
            color: Theme.highlight
            font.pixelSize: 52
            wrapMode: Text.NoWrap
        }
        PriceButton {
            objectName: "table" + row.table.id
            visible: !row.locked
            width: parent.width
            ground: free ? Theme.go : Theme.reward
            text: row.free ? "" : Texts.of("golden_nights_entrance")
            currency: row.free ? "free" : "ticket_duel"
            price: row.table.entrance
            onClicked: row.chosen()
        }
        GameText {
            visible: row.locked
            width: parent.width
            height: Theme.touch
            text: Texts.of("golden_nights_table_unlock", row.table.unlockLevel)
            lineHeight: 0.8
        }
    }
    Rectangle {
        visible: row.locked
        anchors.fill: parent
        radius: row.radius
        color: Theme.shade
        opacity: 0.35
    }
    Picture { visible: row.locked; name: "lock"; size: 170; anchors.centerIn: art }
}
