import QtQuick
import QtQuick.Controls.Basic
import Brisundal.Data
import Brisundal.Kit

/** What both players have in the upper section, on the way to its bonus. A tap explains it. */
AbstractButton {
    id: row

    property var board ///< a Board
    property var me ///< a MatchPlayer
    property var opponent

    component Progress: Item {
        id: progress

        property var player
        property Ground ground
        property real sum: player.leftSectionScore
        Behavior on sum { NumberAnimation { duration: 1500; easing.type: Easing.OutCubic } }
        readonly property bool gained: player.gainedBonus && sum >= row.board.bonusThreshold

        Rectangle {
            anchors.fill: parent
            radius: height / 2
            color: Theme.paper.edge
        }
        Item {
            width: Math.max(progress.height, progress.width * Math.min(1, progress.sum / row.board.bonusThreshold))
            height: parent.height
            visible: progress.sum > 0
            Rectangle {
                anchors.fill: parent
                radius: height / 2
                color: progress.gained ? Theme.go.low : progress.ground.high
            }
        }
        GameText {
            anchors { fill: parent; leftMargin: 10; rightMargin: 10 }
            text: Texts.digits(progress.gained ? "+" + row.board.bonusScore : Math.round(progress.sum) + "/" + row.board.bonusThreshold)
            color: progress.gained ? Theme.go.text : Theme.text
            style: progress.gained ? Text.Normal : Text.Outline
            styleColor: Theme.outline
            font.pixelSize: Math.min(Theme.normal, height * 0.8)
            wrapMode: Text.NoWrap
        }
    }

    onPressed: Sound.play("Click")
    contentItem: Item {
        Picture {
            id: picture
            name: "gift"
            size: Math.min(120, row.height - 30)
            anchors { verticalCenter: parent.verticalCenter; horizontalCenter: parent.left; horizontalCenterOffset: Theme.touch / 2 }
        }
        Column {
            anchors { left: parent.left; leftMargin: Theme.touch + 8; right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }
            spacing: 10
            Progress { player: row.me; ground: Theme.neutral; width: parent.width; height: row.height * 0.42 }
            Progress { player: row.opponent; ground: Theme.special; width: parent.width; height: row.height * 0.28 }
        }
    }
}
