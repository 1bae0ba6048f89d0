import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu

/** The player's running games, side by side. Pulled beyond its beginning it asks the server for them again. */
Item {
    id: games

    property alias rows: list.model

    height: 310

    PullToRefresh {
        id: pull
        pulled: list.horizontalOvershoot * (Texts.rightToLeft ? 1 : -1)
        dragging: list.dragging
        onRefresh: RunningGames.refresh()
    }
    Connections {
        target: RunningGames
        function onRefreshed() { pull.endRefreshing() }
    }
    Plate {
        visible: list.count === 0
        anchors { fill: parent; leftMargin: 10; rightMargin: Theme.gap }
        ground: Theme.bar
        Picture {
            id: nothing
            name: "empty_games"
            size: 220
            anchors { left: parent.left; leftMargin: Theme.gap; verticalCenter: parent.verticalCenter }
        }
        GameText {
            anchors { left: nothing.right; right: parent.right; top: parent.top; bottom: parent.bottom; margins: Theme.gap }
            text: Texts.of("no_running_games")
            color: Theme.textSoft
        }
    }
    Spinner {
        anchors { left: parent.left; leftMargin: 16; verticalCenter: parent.verticalCenter }
        size: 84
        visible: pull.refreshing || pull.progress > 0.1
        opacity: pull.refreshing ? 1 : pull.progress
        scale: pull.armed || pull.refreshing ? 1 : 0.6 * pull.progress
    }
    ListView {
        id: list
        objectName: "games"

        readonly property real edge: 10 + (pull.refreshing ? pull.pullDistance : 0)

        anchors { fill: parent; topMargin: -16; bottomMargin: -8 } // for the cards' labels and outlines
        clip: true
        orientation: ListView.Horizontal
        spacing: 20
        leftMargin: Texts.rightToLeft ? Theme.gap : edge
        rightMargin: Texts.rightToLeft ? edge : Theme.gap
        model: RunningGames.rows
        delegate: Item {
            id: row
            required property int index
            required property var modelData
            width: 230
            height: list.height
            Loader {
                y: 16
                onLoaded: item.clicked.connect(() => RunningGames.open(row.index))
                Component.onCompleted: {
                    setSource("qrc:/qt/qml/Brisundal/" + row.modelData.view + ".qml", { game: row.modelData })
                    item.game = Qt.binding(() => row.modelData)
                }
            }
        }
    }
}
