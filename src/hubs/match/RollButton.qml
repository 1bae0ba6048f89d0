import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Match

/** Rolls the dice. It shows how many rolls are left, or what one more help costs: then it is no longer yellow. */
TurnButton {
    id: button

    property var turn ///< a PlayerController
    property int gems: UserResourceManager.gem.amount

    readonly property bool resets: turn.rollOffer === PlayerController.ResetTurn
    readonly property bool helps: resets || turn.rollOffer === PlayerController.ExtraRoll

    text: Texts.of(!turn.affordable ? "get_more" : resets ? "restart_turn" : helps ? "bonus_roll" : "roll")
    picture: !turn.affordable ? "shop" : resets ? "refresh" : "dice"
    ground: resets ? Theme.stop : turn.rollPrice > 0 ? Theme.special : Theme.reward
    paused: turn.rollPaused
    enabled: turn.canRoll
    covered: helps ? 18 : 0
    onPressed: Sound.play("Click")
    onClicked: turn.onClickRoll()

    Row { // a light for each roll that is left
        objectName: "roll lights"
        visible: !button.helps
        anchors.centerIn: parent
        spacing: 18
        Repeater {
            model: 3
            Rectangle {
                required property int index
                objectName: "light" + index
                readonly property bool lit: index < 3 - button.turn.rollCounter
                width: 44
                height: 44
                radius: 22
                color: lit ? Theme.go.high : button.face.edge
                border { width: 5; color: lit ? Theme.text : button.face.edge }
                scale: lit ? 1 : 0.8
                Behavior on scale { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutBack } }
            }
        }
    }
    Plate { // what the player has, where it can be spent
        parent: button
        visible: button.helps
        ground: Theme.bar
        width: purse.width + 44
        height: 66
        radius: 33
        depth: 4
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.top; bottomMargin: -16 }
        Row {
            id: purse
            anchors.centerIn: parent
            spacing: 8
            Picture { name: "gem"; size: 48 }
            GameText {
                height: 50
                text: Texts.number(button.gems)
                font.pixelSize: Theme.small
                wrapMode: Text.NoWrap
            }
            Picture { name: "plus"; size: 40; y: 4 }
        }
        MouseArea { // no larger than what is seen: above it are the held dice
            objectName: "purse"
            anchors.fill: parent
            onPressed: Sound.play("Click")
            onClicked: button.turn.openShopPopup()
        }
    }
    Row { // the price
        visible: button.helps
        anchors.centerIn: parent
        height: parent.height
        spacing: 10
        Picture {
            visible: button.turn.rollPrice > 0
            name: "gem"
            size: 64
        }
        GameText {
            height: parent.height
            text: button.turn.rollPrice > 0 ? Texts.number(button.turn.rollPrice) : Texts.of("free")
            color: button.turn.affordable ? button.face.text : Theme.bad
            font.pixelSize: 64
            wrapMode: Text.NoWrap
        }
    }
}
