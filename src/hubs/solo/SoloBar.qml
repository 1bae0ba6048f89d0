import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Solo

/** Over the board of a solo match: a bar that fills towards the target or the rival, and news. */
Item {
    id: bar

    property var match
    property var target: ScoreThresholdController
    readonly property bool hasTarget: target.scoreThreshold > 0

    z: 1
    width: parent.width
    height: progress.visible ? 134 : 0
    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    GameProgress {
        id: progress
        visible: !bar.target.free && total > 0
        x: 50
        y: 22
        width: parent.width - x - (bar.hasTarget ? 170 : 10)
        picture: !bar.hasTarget ? "ladder" : value >= total ? "chest_gold_open" : "chest_gold"
        value: bar.match.me.score
        total: bar.hasTarget ? bar.target.scoreThreshold : bar.match.opponent.score
        ground: value >= total ? Theme.reward : Theme.go
    }
    IconButton { objectName: "target"; visible: bar.hasTarget && progress.visible; picture: "info"; x: parent.width - width; y: -16; onClicked: bar.target.showDialog() }
    Ribbon { id: news; anchors.horizontalCenter: parent.horizontalCenter; width: 860; scale: 0; visible: scale > 0 }
    SequentialAnimation {
        id: telling
        NumberAnimation { target: news; property: "scale"; to: 1; duration: 350; easing { type: Easing.OutBack; overshoot: 3 } }
        PauseAnimation { duration: 1500 }
        NumberAnimation { target: news; property: "scale"; to: 0; duration: 200 }
    }
    Connections {
        target: bar.target
        function onAnnounced(key) { news.text = Texts.of(key); telling.restart() }
    }
}
