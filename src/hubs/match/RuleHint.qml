import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** A bubble that explains a category with a roll, or the bonus of the upper section. Any touch closes it. */
Item {
    id: hint

    property var board ///< a Board
    property var rule: null ///< a RuleController; null: the bonus
    property real arrowX
    property real arrowY
    property bool open: false

    readonly property bool below: arrowY < height / 2
    readonly property var faces: ["ones", "twos", "threes", "fours", "fives", "sixes"]

    /** Beside an item on the sheet. */
    function show(rule: var, row: Item) {
        const place = row.mapToItem(hint, Theme.touch / 2, row.height / 2)
        hint.rule = rule
        arrowX = place.x
        arrowY = place.y + (place.y < height / 2 ? 1 : -1) * (row.height / 2 - 6)
        open = true
    }

    visible: bubble.opacity > 0

    Rectangle {
        anchors.fill: parent
        color: Theme.shade
        opacity: 0.4 * bubble.opacity
    }
    BackArea {
        enabled: hint.open
        onPressed: hint.open = false
        onBack: hint.open = false
    }
    Item {
        id: bubble
        width: 800
        height: column.height + 2 * Theme.margin
        x: Math.max(24, Math.min(hint.width - width - 24, hint.arrowX - width / 2))
        y: hint.below ? hint.arrowY + 44 : hint.arrowY - height - 44
        transformOrigin: hint.below ? Item.Top : Item.Bottom
        opacity: hint.open ? 1 : 0
        scale: hint.open ? 1 : 0.7
        Behavior on opacity { NumberAnimation { duration: Theme.blink } }
        Behavior on scale { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutBack } }

        Rectangle { // the arrow
            width: 60
            height: 60
            rotation: 45
            color: hint.below ? Theme.paper.high : Theme.paper.low
            border { width: 5; color: Theme.outline }
            x: hint.arrowX - bubble.x - width / 2
            y: hint.below ? -24 : parent.height - 36
        }
        Plate {
            anchors.fill: parent
            ground: Theme.paper
            depth: 0
        }
        Column {
            id: column
            x: Theme.margin
            y: Theme.margin
            width: parent.width - 2 * Theme.margin
            spacing: Theme.gap

            GameText {
                width: parent.width
                visible: hint.rule
                text: hint.rule ? Texts.of(hint.rule.title) : ""
                color: Theme.neutral.low
                font.pixelSize: Theme.huge
                fontSizeMode: Text.FixedSize
            }
            GameText {
                width: parent.width
                text: hint.rule ? Texts.of(hint.rule.info) : Texts.of("bonus_section_info", hint.board.bonusThreshold, hint.board.bonusScore)
                color: Theme.paper.text
                fontSizeMode: Text.FixedSize
            }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                visible: hint.rule
                spacing: 14
                LayoutMirroring.enabled: false
                Repeater {
                    model: hint.rule ? hint.rule.exampleDice : []
                    Rectangle { // those that count stand on gold
                        required property int index
                        required property int modelData
                        readonly property bool counts: hint.rule.exampleCounts[index]
                        width: 124
                        height: 124
                        radius: 30
                        color: counts ? Theme.reward.high : "transparent"
                        Picture {
                            anchors.centerIn: parent
                            name: hint.faces[parent.modelData - 1]
                            size: 108
                            opacity: parent.counts ? 1 : 0.5
                        }
                    }
                }
            }
        }
    }
}
