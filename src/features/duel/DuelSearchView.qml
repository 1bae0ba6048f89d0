import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Match
import Brisundal.Rewards

/** The player at the chosen table, facing an empty seat until a rival takes it. */
Item {
    id: view
    objectName: "search"

    required property var dialog ///< a HotDuelStartPage

    opacity: dialog.open ? 1 : 0
    Behavior on opacity { NumberAnimation { duration: Theme.quick } }

    Rectangle { anchors.fill: parent; color: Theme.title.low }
    Opening { anchors.fill: parent; me: view.dialog.me; opponent: view.dialog.rival; open: view.dialog.open }
    Row {
        id: heading
        anchors.horizontalCenter: parent.horizontalCenter
        y: (view.height / 2 - 50 - Math.min(660, view.height * 0.33) - height) / 2
        spacing: Theme.gap

        Picture { name: view.dialog.table.picture; size: 250 }
        Column {
            anchors.verticalCenter: parent.verticalCenter
            GameText {
                width: Math.min(implicitWidth, 700)
                height: 110
                text: Texts.of(view.dialog.table.name)
                font.pixelSize: Theme.huge
                wrapMode: Text.NoWrap
            }
            Row {
                visible: view.dialog.table.multiplier > 1
                spacing: Theme.gap
                BoosterBadge { multiplier: view.dialog.table.multiplier; size: 100 }
                GameText { height: 100; text: Texts.of("golden_nights_multiplier"); color: Theme.highlight; wrapMode: Text.NoWrap }
            }
        }
    }
    GameText {
        visible: view.dialog.answerTime > 0 && waiting.visible
        anchors { horizontalCenter: parent.horizontalCenter; bottom: waiting.top }
        width: view.width - 2 * Theme.margin
        height: 90
        text: Texts.of("duel_waits_for_answer")
        wrapMode: Text.NoWrap
    }
    Row {
        id: waiting
        readonly property int seconds: Math.max(0, view.dialog.secondsSearched)
        anchors.horizontalCenter: parent.horizontalCenter
        y: view.height - heading.y - (heading.height + height) / 2
        height: Theme.touch
        spacing: Theme.gap
        visible: view.dialog.secondsSearched >= 0 || view.dialog.cancellable

        Spinner { size: 90; anchors.verticalCenter: parent.verticalCenter }
        GameText { width: 220; height: parent.height; text: Texts.timer(Math.abs(view.dialog.answerTime - waiting.seconds)); font.pixelSize: Theme.large; wrapMode: Text.NoWrap }
        GameButton {
            objectName: "cancel"
            visible: view.dialog.cancellable
            width: 420
            ground: Theme.stop
            text: Texts.of("cancel")
            onClicked: view.dialog.cancelMatch()
        }
    }
}
