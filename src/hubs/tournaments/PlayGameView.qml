import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Tournaments

/** The choice of games behind the card "New game". */
DialogFrame {
    id: view
    objectName: "playGame"

    property alias hottest: hottest.model
    property Component row: TournamentRow {
        required property int modelData
        width: view.rowWidth
        height: 380
        tournamentId: modelData
        place: TournamentBanner.Chooser
    }
    readonly property real rowWidth: bodyWidth - 2 * Theme.margin

    title: Texts.of("new_game")
    closeButton: true
    bodyWidth: 1000

    Flickable { // with a row for every kind of game it is taller than a phone
        x: -20
        width: parent.width + 40
        height: Math.min(contentHeight, view.height - 460)
        contentHeight: rows.height + 32
        interactive: contentHeight > height
        clip: true

        Column {
            id: rows
            x: 20
            y: 12
            width: view.rowWidth
            spacing: Theme.margin

            Plate {
                width: view.rowWidth
                height: 300
                ground: Theme.title

                Rays { size: 290; turning: false; anchors.centerIn: picture }
                Picture { id: picture; name: "duel"; size: 270; anchors { left: parent.left; leftMargin: 20; top: parent.top; topMargin: 8 } }
                GameText {
                    anchors { left: picture.right; right: play.left; top: parent.top; bottom: parent.bottom; margins: 20; bottomMargin: 32 }
                    text: Texts.of("play_online_game")
                    font.pixelSize: Theme.large
                    lineHeight: 0.85
                }
                GameButton {
                    id: play
                    objectName: "playOnline"
                    width: view.rowWidth * 0.36
                    anchors { right: parent.right; rightMargin: 30; verticalCenter: picture.verticalCenter }
                    ground: Theme.go
                    textSize: Theme.normal
                    text: Texts.of("play")
                    onClicked: view.dialog.playOnline()
                }
            }
            Repeater { model: view.dialog.others; delegate: view.row }
            Row {
                visible: hottest.count > 0
                anchors.horizontalCenter: parent.horizontalCenter
                height: 56
                spacing: 12
                Picture { name: "fire"; size: 64 }
                GameText { height: 64; text: Texts.of("hottest_tournaments"); color: Theme.highlight; fontSizeMode: Text.FixedSize }
            }
            Repeater { id: hottest; model: view.dialog.hottest; delegate: view.row }
        }
    }
}
