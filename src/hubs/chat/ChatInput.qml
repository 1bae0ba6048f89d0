import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The row in which the player writes. Its buttons leave the keyboard where it is. */
Item {
    id: row

    required property var room ///< a ChatRoom
    property bool sendsMasters: true

    function rest() { field.focus = false }

    height: Theme.touch + 2 * Theme.gap

    Plate { anchors { fill: parent; margins: -40; topMargin: 0; bottomMargin: -12 } radius: 0; depth: 0 }
    Row {
        id: pickers
        y: Theme.gap
        anchors { left: parent.left; leftMargin: 16 }
        spacing: 16

        IconButton { objectName: "pickSticker"; picture: "sticker"; onClicked: { row.rest(); row.room.onClickShowStickers() } }
        IconButton { // it makes room for the words
            objectName: "pickMaster"
            visible: row.sendsMasters && field.text === ""
            picture: "album"
            onClicked: { row.rest(); row.room.onClickShowAttachment() }
        }
    }
    GameField {
        id: field
        objectName: "draft"
        y: Theme.gap
        anchors { left: pickers.right; right: send.left; margins: 20 }
        leftPadding: 32
        rightPadding: 32
        text: row.room.draft
        placeholderText: Texts.of("enter_msg")
        maximumLength: 3000 // what is too long for a message goes out as several
        font.weight: Font.Medium
        EnterKey.type: Qt.EnterKeySend // another one puts a phone's keyboard away
        onTextEdited: row.room.draft = text
        onAccepted: row.room.sendDraft()
    }
    ArrowButton {
        id: send
        objectName: "send"
        y: Theme.gap
        anchors { right: parent.right; rightMargin: 16 }
        enabled: !row.room.frozen && field.displayText + field.preeditText !== ""
        awaited: true
        focusPolicy: Qt.NoFocus
        picture: "chat_send"
        ground: Theme.go
        onClicked: { Qt.inputMethod.commit(); row.room.sendDraft() }
    }
}
