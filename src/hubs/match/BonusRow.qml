import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** What both players have in the upper section, on the way to its bonus. A tap explains it. */
Tappable {
    id: row

    property var board ///< a Board
    property var me ///< a MatchPlayer
    property var opponent
    property bool alone: false ///< the opponent has no sheet
    property bool live: true ///< what changes now is news, and shows as such

    component Progress: Rectangle {
        id: progress

        property var player
        property Ground ground
        readonly property bool news: row.live && !player.turnedAway ///< or another player's points take the place
        property real sum: player.leftSectionScore
        readonly property bool gained: player.gainedBonus && sum >= row.board.bonusThreshold

        anchors { top: parent.top; bottom: parent.bottom; margins: 8 }
        radius: Theme.radiusSmall
        color: Theme.bar.low
        Behavior on sum {
            enabled: progress.news
            NumberAnimation { duration: 1500; easing.type: Easing.OutCubic }
        }
        onGainedChanged: {
            if (!gained || !news) return
            Sound.play("SectionBonus")
            cheer.restart()
        }

        Rectangle { // it fills like a glass
            visible: progress.sum > 0
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 8 }
            height: Math.max(2 * radius, (parent.height - 16) * Math.min(1, progress.sum / row.board.bonusThreshold))
            radius: parent.radius - 8
            color: progress.gained ? Theme.go.low : progress.ground.low
        }
        GameText {
            anchors { fill: parent; leftMargin: 10; rightMargin: 10 }
            text: Texts.digits(progress.gained ? "+" + row.board.bonusScore : Math.round(progress.sum) + "/" + row.board.bonusThreshold)
            color: progress.gained ? Theme.go.text : Theme.text
            font.pixelSize: 68
            wrapMode: Text.NoWrap
        }
        SequentialAnimation {
            id: cheer
            loops: 3
            NumberAnimation { target: progress; property: "scale"; to: 1.15; duration: 150; easing.type: Easing.OutQuad }
            NumberAnimation { target: progress; property: "scale"; to: 1; duration: 200; easing.type: Easing.InQuad }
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
        Progress { // each below the cells that it sums up
            player: row.me
            ground: Theme.neutral
            anchors { left: parent.left; leftMargin: Theme.touch + 8; right: row.alone ? parent.right : theirs.left; rightMargin: row.alone ? 8 : 16 }
        }
        Progress {
            id: theirs
            objectName: "their section"
            visible: !row.alone
            player: row.opponent
            ground: Theme.special
            anchors.right: parent.right
            width: 124
        }
    }
}
