import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** A message with its buttons. Of two, the first says no in red and the second yes in green. */
DialogFrame {
    id: box

    readonly property DialogMessage message: dialog as DialogMessage

    title: message.title ? Texts.of(message.title) : ""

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
        GameText {
            width: parent.width - (picture.visible ? picture.width + parent.spacing : 0)
            height: Math.max(250, implicitHeight)
            text: Texts.of(box.message.message)
            fontSizeMode: Text.FixedSize
            anchors.verticalCenter: parent.verticalCenter
        }
    }
    Row {
        id: row
        readonly property int count: box.message.buttons.length
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: Theme.gap
        Repeater {
            model: box.message.buttons
            GameButton {
                required property int index
                required property string modelData
                objectName: modelData
                text: Texts.of(modelData)
                width: row.count === 1 ? 420 : (row.parent.width - (row.count - 1) * row.spacing) / row.count
                ground: row.count !== 2 || index === box.message.staysOpenOn ? Theme.neutral : index === 0 ? Theme.stop : Theme.go
                onClicked: box.message.press(index)
            }
        }
    }
}
