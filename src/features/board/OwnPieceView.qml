import QtQuick
import Brisundal.Board
import Brisundal.Data
import Brisundal.Kit

/** Shows the player their piece, and names its colour in that colour. */
DialogFrame {
    id: view

    readonly property var look: BoardDesign.userInfo(dialog.slot)

    /** Texts may come from the server, and must bring no markup of their own. */
    function plain(text: string): string { return text.replace(/&/g, "&amp;").replace(/</g, "&lt;") }

    objectName: "own colour"
    ground: Theme.panel
    bodyWidth: 840

    Item {
        width: parent.width
        height: 400

        Rays { anchors.centerIn: parent; size: 600 }
        Picture { anchors.centerIn: parent; size: 400; name: view.look.piece }
    }

    GameText {
        width: parent.width
        height: 180
        text: view.plain(Texts.of("snakes_ladder_player_cone", "@")).replace("@", `<font color="${view.look.color}">${view.plain(Texts.of(view.look.localizeKey))}</font>`)
        textFormat: Text.StyledText
        font.pixelSize: Theme.large
    }

    GameButton {
        objectName: "ok"
        anchors.horizontalCenter: parent.horizontalCenter
        width: 440
        text: Texts.of("ok")
        ground: Theme.go
        onClicked: view.dialog.close()
    }
}
