import QtQuick
import Brisundal.Kit

/** A conversation in the list: with whom, its last words, and how much is new. */
Tappable {
    id: row

    required property var conversation

    implicitHeight: 200
    onClicked: Sound.play("Click")
    background: Plate { ground: row.conversation.news > 0 ? Theme.neutral : Theme.panel; sunk: row.down ? 1 : 0 }

    component Line: GameText { horizontalAlignment: Text.AlignLeft; wrapMode: Text.NoWrap; elide: Text.ElideRight }

    UserProfileItem { id: portrait; y: 28; anchors { left: parent.left; leftMargin: 30 } card: row.conversation.card; size: 132; named: false }
    Line { y: 22; height: 72; anchors { left: portrait.right; right: age.left; margins: 32 } text: row.conversation.card.name; minimumPixelSize: Theme.small }
    Line {
        y: 98
        height: 62
        anchors { left: portrait.right; right: parent.right; leftMargin: 32; rightMargin: 130 }
        text: row.conversation.preview
        color: row.conversation.news > 0 ? Theme.text : Theme.textSoft
        font { pixelSize: Theme.small; weight: Font.Medium }
    }
    Line {
        id: age
        y: 32
        width: 220
        height: 52
        anchors { right: parent.right; rightMargin: 32 }
        horizontalAlignment: Text.AlignRight
        text: row.conversation.age
        color: row.conversation.news > 0 ? Theme.text : Theme.textSoft
        font { pixelSize: Theme.tiny; weight: Font.Medium }
    }
    CountBadge { y: 100; anchors { right: parent.right; rightMargin: 32 } count: row.conversation.news }
}
