import QtQuick
import Brisundal.Kit
import Brisundal.Pass

/** One tier: the items of both tracks, and between them its stretch of the way. */
Item {
    id: row

    required property int index
    /** Its items "free" and "premium"; whether it is "reached", "unlocked", or the "boundary"; perhaps an "unlockTime". */
    required property var modelData
    property bool live: true ///< false while the list hands it another tier

    signal tapped(bool premium)

    height: 264
    ListView.onPooled: live = false
    ListView.onReused: live = true

    component Rail: Rectangle {
        property alias picture: skin.source
        anchors.horizontalCenter: parent.horizontalCenter
        width: 36
        height: parent.height
        Image { id: skin; anchors.fill: parent }
    }

    Image { anchors.fill: parent; source: PassSkin.files.tierRowBackground ?? "" }
    Rectangle { anchors { left: parent.horizontalCenter; right: parent.right } height: parent.height; color: Theme.reward.low; opacity: 0.14 }
    Rail { color: Theme.outline; picture: PassSkin.files.tierRowProgressBg ?? "" }
    Rail { visible: row.modelData.reached; color: Theme.reward.low; picture: PassSkin.files.tierRowProgressFill ?? "" }
    TierBadge { anchors.centerIn: parent; number: row.index + 1; passed: row.modelData.unlocked }
    PassItemGroup {
        objectName: "free" + row.index
        visible: cards.length
        item: row.modelData.free
        live: row.live
        y: 30
        anchors { left: parent.left; leftMargin: 36 }
        onClicked: row.tapped(false)
    }
    PassItemGroup {
        objectName: "premium" + row.index
        visible: cards.length
        item: row.modelData.premium
        premium: true
        live: row.live
        y: 30
        anchors { right: parent.right; rightMargin: 36 }
        onClicked: row.tapped(true)
    }
    Rectangle {
        anchors.fill: parent
        color: Theme.shade
        opacity: row.modelData.unlocked ? 0 : 0.36
        Behavior on opacity { enabled: row.live; NumberAnimation { duration: Theme.quick; easing.type: Easing.InOutSine } }
    }
    Rectangle { visible: row.modelData.boundary; width: parent.width; height: 8; y: -4; color: PassSkin.goldenTextColor }
    Picture { visible: row.modelData.boundary && !countDown.active; name: "lock"; size: 84; y: -42; anchors.horizontalCenter: parent.horizontalCenter }
    Loader {
        id: countDown
        active: !!row.modelData.unlockTime
        anchors.horizontalCenter: parent.horizontalCenter
        y: -28
        sourceComponent: CountDownLabel {
            objectName: "unlockTime"
            targetTime: row.modelData.unlockTime ?? targetTime
            label: "battle_pass_opens_in"
            textSize: Theme.tiny
            color: Theme.outline
            border { width: 3; color: PassSkin.goldenTextColor }
        }
    }
}
