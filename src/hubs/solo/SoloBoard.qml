import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Match
import Brisundal.Solo

/** The board of a solo match: the sheet with its modifiers, under a bar that fills towards the target or the rival. */
Item {
    id: board

    required property var match
    property alias modifiers: sheet.modifiers
    property var target: ScoreThresholdController
    readonly property bool hasTarget: target.scoreThreshold > 0

    signal explain(var rule, Item row)
    signal explainBonus(Item row)

    function cell(ruleIndex: int, ofOpponent: bool): Item { return sheet.cell(ruleIndex, ofOpponent) }
    function pulseOpenCells() { sheet.pulseOpenCells() }

    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    IconButton { objectName: "quit"; picture: "white_flag"; y: -16; onClicked: board.target.onClickQuit() }
    GameProgress {
        id: bar
        visible: !board.target.free
        x: 190
        y: 22
        width: parent.width - x - (board.hasTarget ? 170 : 10)
        picture: !board.hasTarget ? "ladder" : value >= total ? "chest_gold_open" : "chest_gold"
        value: board.match.me.score
        total: board.hasTarget ? board.target.scoreThreshold : board.match.opponent.score
        ground: value >= total ? Theme.reward : Theme.go
    }
    IconButton { objectName: "target"; visible: board.hasTarget && bar.visible; picture: "info"; x: parent.width - width; y: -16; onClicked: board.target.showDialog() }
    ModifiedBoard {
        id: sheet
        match: board.match
        anchors { fill: parent; topMargin: 134 }
        onExplain: (rule, row) => board.explain(rule, row)
        onExplainBonus: (row) => board.explainBonus(row)
    }
    Ribbon { id: news; anchors.horizontalCenter: parent.horizontalCenter; width: 860; scale: 0; visible: scale > 0 }
    SequentialAnimation {
        id: telling
        NumberAnimation { target: news; property: "scale"; to: 1; duration: 350; easing { type: Easing.OutBack; overshoot: 3 } }
        PauseAnimation { duration: 1500 }
        NumberAnimation { target: news; property: "scale"; to: 0; duration: 200 }
    }
    Connections {
        target: board.target
        function onAnnounced(key) { news.text = Texts.of(key); telling.restart() }
    }
}
