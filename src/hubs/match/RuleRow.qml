import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** A category of the score sheet: its picture, which explains it when tapped, and what both players have in it. */
Item {
    id: row
    objectName: "row" + rule.ruleIndex

    property var rule ///< a RuleController
    property bool live: true ///< what changes now is news, and shows as such
    property bool due: false ///< the player has to choose a category now
    property bool named: false ///< its name stands in the opponent's cell
    property int opponentWidth: 140
    readonly property ScoreCell cell: mine
    readonly property Item opponentCell: theirs

    signal explain

    /** After so many milliseconds. */
    function comeIn(delay: int) {
        wait.duration = delay
        coming.restart()
    }
    function arrive() { coming.complete() }

    Tappable {
        id: picture
        objectName: "about " + row.rule.title
        width: Theme.touch
        height: parent.height
        onPressed: Sound.play("Click")
        onClicked: row.explain()
        contentItem: Item {
            Picture {
                anchors.centerIn: parent
                name: row.rule.icon
                size: Math.min(132, row.height - 20)
                scale: picture.down ? 0.9 : 1
                Behavior on scale { NumberAnimation { duration: Theme.blink } }
            }
        }
    }
    ScoreCell {
        id: mine
        objectName: "rule" + row.rule.ruleIndex
        rule: row.rule
        live: row.live
        due: row.due
        anchors { left: picture.right; right: theirs.left }
        height: parent.height
    }
    CurrencyMark { rule: row.rule; z: 2; anchors { horizontalCenter: mine.left; bottom: parent.bottom } }
    Item {
        id: theirs
        objectName: "their" + row.rule.ruleIndex
        anchors.right: parent.right
        width: row.opponentWidth
        height: parent.height

        Rectangle {
            anchors { fill: parent; margins: 8 }
            radius: Theme.radiusSmall
            color: row.rule.opponentScore >= 0 ? Theme.special.low : Theme.paper.edge
            opacity: row.rule.opponentScore >= 0 ? 1 : Math.min(1, 0.25 + 5 * (theirs.scale - 1)) // a swelling cell shows itself
            border { width: row.rule.opponentPlayedLast && row.rule.opponentScore >= 0 ? 6 : 0; color: Theme.highlight }
        }
        GameText {
            anchors { fill: parent; margins: 14 }
            text: row.rule.opponentScore >= 0 ? Texts.number(row.rule.opponentScore) : ""
            font.pixelSize: Theme.large
            wrapMode: Text.NoWrap
            onTextChanged: if (row.live) pop.restart()
            NumberAnimation on scale { id: pop; running: false; from: 1.8; to: 1; duration: 500; easing { type: Easing.OutBack; overshoot: 3 } }
        }
        Picture { visible: row.rule.opponentMissed ?? false; name: "time_up"; size: 56; anchors { right: parent.right; top: parent.top } }
        GameText {
            visible: row.named
            anchors { fill: parent; margins: row.opponentWidth * 0.07 }
            text: visible ? Texts.of(row.rule.title) : ""
            color: Theme.paper.text
            font.pixelSize: Math.min(Theme.normal, Math.max(Theme.tiny, row.opponentWidth * 0.2))
            wrapMode: Text.WordWrap
            lineHeight: 0.8
        }
        ExtraMark {
            visible: row.rule.opponentExtraQuorvo
            anchors { right: parent.right; bottom: parent.bottom }
        }
    }
    SequentialAnimation {
        id: coming
        PropertyAction { target: row; property: "scale"; value: 0 }
        PauseAnimation { id: wait }
        NumberAnimation { target: row; property: "scale"; to: 1; duration: Theme.calm; easing.type: Easing.OutBack }
    }
}
