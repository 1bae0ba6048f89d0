import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Tournaments

/**
 * What a tap on a banner leads to: a game and its price, a game to continue, a look, or the level that is missing. A lock
 * without a level is about to open: the journey brings its medal.
 */
Item {
    id: area

    required property var card
    readonly property bool locked: card.requiredLevel > 0 || (card.awaitsMedal ?? false)
    readonly property bool plays: card.phase === "running" && !locked && !card.unfinished

    signal clicked

    implicitWidth: 360
    implicitHeight: Theme.touch

    EntranceButton {
        visible: area.plays
        anchors.fill: parent
        entrance: area.card.entrance ?? ({ tickets: -1, free: false, takesGoldenTicket: false })
        textSize: Theme.normal
        onClicked: area.clicked()
    }
    GameButton {
        visible: !area.plays && !area.locked
        anchors.fill: parent
        horizontalPadding: Theme.gap
        textSize: Theme.normal
        ground: area.card.unfinished ? Theme.reward : Theme.neutral
        text: Texts.of(area.card.unfinished ? "continue" : area.card.phase === "finished" ? "tournament_results" : "view")
        onClicked: area.clicked()
    }
    GameButton {
        visible: area.locked
        anchors.fill: parent
        horizontalPadding: 18
        ground: Theme.disabled
        contentItem: Item {
            Picture {
                id: lock
                name: "lock"
                size: 72
                anchors { left: parent.left; leftMargin: needed.text ? 0 : (parent.width - width) / 2; verticalCenter: parent.verticalCenter }
            }
            GameText {
                id: needed
                anchors { fill: parent; leftMargin: lock.width + 8 }
                text: area.card.requiredLevel > 0 ? Texts.levelNeeded(area.card.requiredLevel) : ""
                font.pixelSize: Theme.small
                lineHeight: 0.8
            }
        }
        onClicked: area.clicked()
    }
}
