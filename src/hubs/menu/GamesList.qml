import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The player's running games, side by side. Pulled beyond its beginning it asks the server for them again. */
Item {
    id: games

    property var rows
    property string emptyText

    signal opened(int index)
    signal refresh

    function endRefreshing() { pull.endRefreshing() }

    height: 468

    GameText {
        id: title
        anchors { left: parent.left; leftMargin: Theme.margin }
        width: parent.width - 2 * Theme.margin
        height: 64
        horizontalAlignment: Text.AlignLeft
        text: Texts.of("running_games")
        color: Theme.textSoft
    }
    PullToRefresh {
        id: pull
        pulled: list.horizontalOvershoot * (Texts.rightToLeft ? 1 : -1)
        dragging: list.dragging
        onRefresh: games.refresh()
    }
    Spinner {
        anchors { left: parent.left; leftMargin: 16; verticalCenter: list.verticalCenter }
        size: 84
        visible: pull.refreshing || pull.progress > 0.1
        opacity: pull.refreshing ? 1 : pull.progress
        scale: pull.armed || pull.refreshing ? 1 : 0.6 * pull.progress
    }
    ListView {
        id: list
        anchors { left: parent.left; right: parent.right; top: title.bottom; bottom: parent.bottom }
        orientation: ListView.Horizontal
        spacing: 20
        leftMargin: Texts.rightToLeft ? Theme.gap : edge
        rightMargin: Texts.rightToLeft ? edge : Theme.gap
        model: games.rows
        delegate: GameCard {
            required property int index
            objectName: "game"
            required property var modelData
            game: modelData
            y: 6
            onClicked: games.opened(index)
        }

        readonly property real edge: pull.refreshing ? pull.pullDistance + Theme.gap : Theme.gap
    }
    Plate {
        visible: list.count === 0
        anchors { fill: list; leftMargin: Theme.gap; rightMargin: Theme.gap; topMargin: 6; bottomMargin: 10 }
        opacity: 0.6
    }
    Row {
        visible: list.count === 0
        anchors.centerIn: list
        spacing: Theme.gap
        Picture {
            name: "empty_games"
            size: 240
            anchors.verticalCenter: parent.verticalCenter
        }
        GameText {
            width: 620
            height: 250
            text: games.emptyText
            anchors.verticalCenter: parent.verticalCenter
        }
    }
}
