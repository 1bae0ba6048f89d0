import QtQuick
import Brisundal.Data
import Brisundal.Kit

/**
 * A message with its buttons. Their colours tell what they mean: red destroys, green goes ahead, blue does no harm. Who
 * declines does so with the first, wherever the list has that answer.
 */
DialogFrame {
    id: box

    readonly property DialogMessage message: dialog as DialogMessage
    readonly property var order: {
        const all = Array.from(message.buttons, (_, index) => index)
        return all.filter(declines).concat(all.filter((index) => !declines(index)))
    }

    function declines(index: int): bool {
        return index === message.staysOpenOn || /^(no|not_now|cancle|cancel|back|.*_no(_button)?)$/.test(message.buttons[index])
    }
    function groundOf(index: int): QtObject {
        if (index === message.destructive) return Theme.stop
        return declines(index) || message.buttons.length === 1 ? Theme.neutral : Theme.go
    }

    title: message.title ? Texts.of(message.title) : ""
    closeButton: message.closeButton

    Row {
        width: parent.width
        spacing: Theme.margin
        Picture {
            id: picture
            visible: name
            name: box.message.picture
            size: 180
            anchors.verticalCenter: parent.verticalCenter
        }
        LongText {
            objectName: "message"
            width: parent.width - (picture.visible ? picture.width + parent.spacing : 0)
            leastHeight: 250
            mostHeight: box.message.bestFit ? 520 : box.height - 500 - (typed.visible ? typed.height + Theme.margin : 0)
            text: box.message.quote || Texts.of(box.message.message)
            anchors.verticalCenter: parent.verticalCenter
        }
    }
    GameField {
        id: typed
        objectName: "typed"
        visible: box.message.typed !== undefined
        width: parent.width
        text: box.message.typed ?? ""
        suggests: true
        onTextEdited: box.message.typed = text
        onAccepted: box.message.press(box.order.find((index) => !box.declines(index)))
    }
    Row {
        id: row
        readonly property int count: box.message.buttons.length
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: Theme.gap
        Repeater {
            model: box.order
            GameButton {
                required property int modelData
                readonly property string key: box.message.buttons[modelData]
                objectName: key
                text: Texts.of(key)
                width: row.count === 1 ? 420 : (row.parent.width - (row.count - 1) * row.spacing) / row.count
                ground: box.groundOf(modelData)
                weighty: row.count > 1 && !box.declines(modelData)
                onClicked: box.message.press(modelData)
            }
        }
    }
}
