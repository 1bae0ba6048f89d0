import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Pass

/** The season on the whole screen. */
PageFrame {
    id: view
    objectName: "battlePass"

    readonly property BattlePassPanel panel: dialog as BattlePassPanel
    property var rows: panel.tierRows

    /** Brings a row near the top, as far as the list goes. */
    function scrollTo(row: int, seconds: real) {
        list.forceLayout()
        const rowHeight = 264, first = list.originY - list.topMargin
        const last = list.originY + list.count * rowHeight + list.footerItem.height - list.height
        glide.stop()
        glide.to = Math.max(first, Math.min(last, list.originY + (row - 0.5) * rowHeight))
        glide.duration = 1000 * seconds
        if (seconds > 0)
            glide.start()
        else
            list.contentY = glide.to
    }

    title: Texts.of("battle_pass")
    infoButton: true
    ground: PassGround { }
    onInfo: panel.showInfo()
    Component.onCompleted: Qt.callLater(() => panel.present()) // the list has its size by then

    ScrollList {
        id: list
        objectName: "tiers"
        anchors { left: parent.left; right: parent.right; top: header.bottom; bottom: parent.bottom }
        leftMargin: 0
        rightMargin: 0
        topMargin: 0
        bottomMargin: 0
        spacing: 0
        reuseItems: true
        model: view.rows
        delegate: PassTierRow {
            width: list.width
            z: 1 + index / 1000 // what stands on its upper edge lies over the row before
            onTapped: (premium) => view.panel.tapItem(index, premium)
        }
        footer: Item {
            width: list.width
            height: view.panel.hasWheel ? 500 : 0
            LuckyWheelBanner {
                visible: view.panel.hasWheel
                anchors.centerIn: parent
                width: parent.width - 72
                ready: view.panel.canSpin
                onClicked: view.panel.showLuckyWheel()
            }
        }
    }
    PassHeader { id: header; panel: view.panel; width: parent.width; y: -Theme.gap }

    NumberAnimation { id: glide; target: list; property: "contentY"; easing.type: Easing.InOutCubic }
    Connections {
        target: view.panel
        function onScrolled(row, seconds) { view.scrollTo(row, seconds) }
    }
}
