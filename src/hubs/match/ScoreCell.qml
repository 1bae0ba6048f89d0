import QtQuick
import Brisundal.Data
import Brisundal.Kit

/**
 * The player's cell of a category: what it has earned. While it can be chosen it has an outline, which lights up when
 * there is nothing else left to do. Once it is chosen, it tells what the dice on the table would earn there.
 */
Tappable {
    id: cell

    property var rule ///< a RuleController
    property bool live: true ///< what changes now is news, and shows as such
    property bool due: false ///< the player has to choose a category now

    readonly property bool played: rule.score >= 0
    readonly property int shown: played ? rule.score : rule.preview

    /** Part of a wave that runs down the sheet. */
    function pulse(delay: int, peak: real) {
        swell.to = peak
        wait.duration = delay
        wave.restart()
    }

    z: rule.selected ? 1 : 0
    enabled: rule.selectable
    awaited: true
    onPressed: Sound.play("Click")
    onClicked: rule.onClickRule()
    onPlayedChanged: if (played && live) gain.restart()

    contentItem: Item {
        id: content
        Rectangle { // the hollow that waits for a score
            readonly property bool lit: cell.rule.selectable && cell.due
            anchors { fill: parent; margins: 8 }
            radius: Theme.radiusSmall
            color: cell.played ? Theme.neutral.low : lit ? Theme.go.rim : Qt.alpha(Theme.paper.edge, cell.down ? 0.9 : 0.45)
            border { width: cell.rule.selectable ? 6 : 0; color: lit ? Theme.go.low : Theme.paper.edge }
        }
        Plate {
            id: plate
            visible: !cell.played && cell.rule.selected
            anchors { fill: parent; margins: 8 }
            ground: Theme.reward
            radius: Theme.radiusSmall
            depth: 10
            sunk: cell.down ? 1 : 0
            scale: visible ? 1.08 : 1
            Behavior on scale { NumberAnimation { duration: Theme.quick; easing { type: Easing.OutBack; overshoot: 5 } } }
        }
        GameText {
            readonly property int hint: cell.rule.hint ?? -1
            visible: hint >= 0 && !cell.rule.selected
            anchors.fill: number
            text: Texts.number(hint)
            color: Theme.paper.text
            opacity: hint > 0 ? 0.6 : 0.4
            font.pixelSize: Theme.huge
        }
        Rectangle { // the light of a new score
            id: flash
            anchors { fill: parent; margins: 8 }
            radius: Theme.radiusSmall
            opacity: 0
        }
        GameText {
            id: number
            anchors { fill: parent; margins: 14; topMargin: 8 + plate.surfaceY; bottomMargin: 18 - plate.surfaceY }
            text: cell.shown >= 0 ? Texts.number(cell.shown) : ""
            color: cell.played ? Theme.text : plate.ground.text
            font.pixelSize: Math.min(92, height * 0.8)
            wrapMode: Text.NoWrap
        }
        Picture { visible: cell.rule.missed ?? false; name: "time_up"; size: 64; anchors { right: parent.right; top: parent.top } }
        ExtraMark {
            visible: cell.played ? cell.rule.extraQuorvo : cell.rule.previewExtraQuorvo
            anchors { left: parent.left; top: parent.top } // the other corner is the combos'
        }
    }

    SequentialAnimation {
        id: wave
        PauseAnimation { id: wait }
        NumberAnimation { id: swell; target: content; property: "scale"; duration: 200; easing.type: Easing.OutQuad }
        NumberAnimation { target: content; property: "scale"; to: 1; duration: 200; easing.type: Easing.InQuad }
    }
    ParallelAnimation {
        id: gain
        NumberAnimation { target: flash; property: "opacity"; from: 1; to: 0; duration: 500; easing.type: Easing.OutCubic }
        NumberAnimation { target: number; property: "scale"; from: 1.8; to: 1; duration: 500; easing { type: Easing.OutBack; overshoot: 3 } }
    }
}
