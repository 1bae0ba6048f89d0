import QtQuick
import Brisundal.Content
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

/** A reward that waits: what it is for, what is in it, and the button that collects it. */
Plate {
    id: row

    required property var reward ///< a row of PendingRewardList
    readonly property int count: reward.rewards.length
    readonly property real size: Math.max(76, Math.min(128, (tray.width - Theme.margin) / count / 1.4)) ///< of what is in it: amounts need their room

    signal collected

    height: 362
    ground: Theme.dialog

    Rays { size: 250; turning: false; anchors.centerIn: emblem }
    Item {
        id: emblem
        anchors { left: parent.left; leftMargin: Theme.gap; top: parent.top; topMargin: 16 }
        width: 130
        height: 130

        Picture { visible: row.reward.album < 0; name: row.reward.picture; size: parent.width }
        Loader {
            active: row.reward.album >= 0
            anchors.fill: parent
            sourceComponent: RemotePicture { kind: AssetLoader.AlbumMiniLogo; number: row.reward.album }
        }
    }
    GameText {
        anchors { left: emblem.right; right: parent.right; top: parent.top; margins: Theme.gap; topMargin: 14 }
        height: 120
        horizontalAlignment: Text.AlignLeft
        text: row.reward.title
        color: Theme.highlight
    }
    Rectangle {
        id: tray
        anchors { left: parent.left; right: collect.left; bottom: parent.bottom; margins: Theme.gap; bottomMargin: 28 }
        height: 186
        radius: Theme.radiusSmall
        color: Qt.alpha(Theme.outline, 0.45)

        Row {
            anchors.centerIn: parent
            spacing: row.count < 3 ? 80 : 0.4 * row.size
            scale: Math.min(1, (tray.width - Theme.margin) / width)
            Repeater {
                model: row.reward.rewards
                ResourceItem { required property var modelData; card: modelData; size: row.size }
            }
        }
    }
    GameButton {
        id: collect
        objectName: "collect"
        anchors { right: parent.right; rightMargin: Theme.gap; verticalCenter: tray.verticalCenter }
        width: 310
        ground: Theme.go
        text: Texts.of("collect")
        onClicked: row.collected()
        Shine { }
    }
}
