import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The view of a `MessageDialog`. */
DialogFrame {
    id: box

    property var says: dialog.content

    title: says.title ? Texts.of(says.title) : ""
    closeButton: says.closeButton

    GameText {
        width: parent.width
        height: Math.max(250, implicitHeight)
        text: Texts.of(box.says.message)
        fontSizeMode: Text.FixedSize
    }
    Row {
        id: row

        readonly property real wanted: Array.from(box.says.buttons).reduce((sum, button) => sum + button.width, 0)
        readonly property real unit: Math.min(2, (parent.width - (box.says.buttons.length - 1) * spacing) / wanted)

        anchors.horizontalCenter: parent.horizontalCenter
        spacing: Theme.gap
        Repeater {
            model: box.says.buttons
            GameButton {
                required property int index
                required property var modelData
                objectName: modelData.text
                text: Texts.of(modelData.text)
                width: modelData.width * row.unit
                ground: [Theme.neutral, Theme.stop, Theme.go][modelData.color] ?? Theme.neutral
                onClicked: box.dialog.press(index)
            }
        }
    }
}
