import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** How many tokens of the board event the player holds. */
Plate {
    implicitWidth: 230
    implicitHeight: 76
    radius: 38
    depth: 6
    ground: Theme.bar

    Picture {
        id: token
        name: "token_snake"
        size: 92
        anchors { left: parent.left; leftMargin: -16; verticalCenter: parent.verticalCenter }
    }

    GameText {
        objectName: "tokens"
        anchors { left: token.right; right: parent.right; rightMargin: 20 }
        height: parent.height - 6
        text: Texts.number(UserResourceManager.snakeAndLadderToken.amount)
        wrapMode: Text.NoWrap
    }
}
