import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Match
import Brisundal.Menu
import Brisundal.Online

/**
 * While the opponent is on turn: the player's other games, a new one and the way to the menu. They slide up over the dice.
 * Where the player taps for the next roll there is only the handle, which pushes them down.
 */
Item {
    id: panel

    required property var match
    property var games: NormalMatchGames

    readonly property bool active: games.active
    readonly property bool open: games.active && games.open
    property real shown: !games.active ? 0 : games.open ? 1 : handle.height / height ///< part of its height

    visible: shown > 0
    onVisibleChanged: if (visible) Sound.play("SwishIn")
    onActiveChanged: if (active) list.positionViewAtBeginning()
    Behavior on shown { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutBack } }

    component Card: Tappable {
        id: card
        property Ground ground: Theme.panel
        property string picture
        width: 270
        height: list.height - 20
        onPressed: Sound.play("Click")
        background: Plate {
            id: plate
            ground: card.ground
            sunk: card.down ? 1 : 0
        }
        contentItem: Item {
            Picture {
                name: card.picture
                size: 150
                anchors.horizontalCenter: parent.horizontalCenter
                y: 30 + plate.surfaceY
            }
            GameText {
                anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 16; bottomMargin: 26 - plate.surfaceY }
                height: 90
                text: card.text
                color: card.ground.text
            }
        }
    }

    Plate {
        anchors { fill: parent; bottomMargin: -80 }
        anchors.topMargin: panel.height * (1 - panel.shown)
        ground: Theme.panel

        Item { // the cards go down behind the handle
            width: parent.width
            height: Math.max(0, panel.height * panel.shown - handle.height)
            clip: true

            ListView {
                id: list
                anchors { left: parent.left; right: parent.right; margins: 20 }
                y: 30
                height: panel.height - handle.height - y
                orientation: ListView.Horizontal
                spacing: 20
                footer: Row {
                    spacing: 20
                    Item { width: 1; height: 1; visible: list.count } // keeps its distance from the games
                    Card {
                        objectName: "new game"
                        text: Texts.of("new_game")
                        picture: "dice"
                        ground: Theme.go
                        onClicked: panel.games.onClickedNewGame()
                    }
                    Card {
                        objectName: "home"
                        text: Texts.of("home")
                        picture: "home"
                        ground: Theme.neutral
                        onClicked: panel.match.back()
                    }
                }
                model: panel.games.rows
                delegate: Item {
                    id: place
                    required property int index
                    required property var modelData
                    width: game.width * game.scale
                    height: list.height - 20
                    GameCard {
                        id: game
                        game: place.modelData
                        anchors.centerIn: parent
                        scale: place.height / height
                        onClicked: panel.games.onClickedGame(place.index)
                    }
                }
            }
        }
        TapGuard { } // it comes up where the finger has just played
    }
    Tappable {
        id: handle
        objectName: "games"
        visible: panel.active // it doesn't lie over the next roll while the panel slides away
        anchors.bottom: parent.bottom
        width: parent.width
        height: 238
        onPressed: Sound.play("Click")
        onClicked: panel.games.onClickedShowOrHide()
        contentItem: Item {
            TurnNotice {
                id: notice
                text: Texts.of("opp_turn")
                anchors.centerIn: parent
            }
            Picture {
                name: "play"
                size: 56
                rotation: panel.games.open ? 90 : -90
                anchors { left: notice.right; leftMargin: 30; verticalCenter: parent.verticalCenter }
                Behavior on rotation { NumberAnimation { duration: Theme.quick } }
            }
        }
    }
}
