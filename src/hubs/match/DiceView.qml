import QtQuick
import Brisundal.Kit
import Brisundal.Match
import Brisundal.Rewards

/**
 * All dice of a match, above the other layers: the player's, and the smaller ones that replay the opponent's last move.
 * They lie in the tray and fly to the score sheet. It lies on the whole scene.
 */
Item {
    id: view

    property var match
    property DiceTray tray
    property Item sheet ///< the board, see `SheetBoard`
    property LastMovePanel panel
    property Item source ///< where the opponent's dice come from

    function middleOf(item: Item): point { return item.mapToItem(parent, item.width / 2, item.height / 2) }

    anchors.fill: parent

    CoverSkin { id: myCover; number: view.match.me.diceCover }
    CoverSkin { id: theirCover; number: view.match.opponent.diceCover }

    Repeater {
        id: mine
        model: view.match.turn.dice
        DieModel {
            id: die
            required property int index
            required property var modelData
            skin: myCover
            motion: DieMotion {
                face: die.modelData.rolling ? DieMotion.Rolling : die.modelData.value
                number: die.index
                size: view.tray.dieSize
                place: view.tray.place(die.index, die.modelData.saved)
                loose: !die.modelData.saved
                hand: Qt.point(view.width / 2, view.tray.y + view.tray.height - 60)
                air: Qt.point(view.width / 2 + (die.index - 2) * view.tray.dieSize * 0.75, view.tray.place(die.index, false).y - view.tray.dieSize * 0.2)
            }
        }
    }
    Repeater {
        id: theirs
        model: 5
        DieModel {
            id: small
            required property int index
            skin: theirCover
            motion: DieMotion {
                number: small.index
                size: view.panel.dieSize
                place: view.panel.place(small.index)
            }
        }
    }
    Repeater { // a held die is locked
        model: view.match.turn.dice
        Picture {
            required property int index
            required property var modelData
            readonly property point place: view.tray.place(index, true)
            name: "lock"
            size: view.tray.dieSize * 0.46
            x: place.x + view.tray.dieSize * 0.6 - width / 2
            y: place.y - view.tray.dieSize * 0.55 - height / 2
            scale: modelData.saved ? 1 : 0
            visible: scale > 0
            Behavior on scale { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutBack } }
        }
    }

    Connections {
        target: view.match.turn
        function onDiceFly(faces, ruleIndex) {
            for (let i = 0; i < mine.count; ++i) mine.itemAt(i).motion.fly(view.middleOf(view.sheet.cell(ruleIndex, false)))
        }
    }
    Connections {
        target: view.match.lastMove
        function onStageChanged() {
            const move = view.match.lastMove
            for (let i = 0; i < theirs.count; ++i) {
                const motion = theirs.itemAt(i).motion
                if (move.dice.length === 0) motion.face = DieMotion.None
                else if (move.stage === OpponentController.Showing) motion.arrive(move.dice[i], view.middleOf(view.source))
                else if (move.stage === OpponentController.Flying) motion.fly(view.middleOf(view.sheet.cell(move.ruleIndex, true)))
                else motion.face = DieMotion.None
            }
        }
    }
}
