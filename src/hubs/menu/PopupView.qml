import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu

/** A message of the server: its picture, its words, and where it leads. */
DialogFrame {
    id: view
    objectName: "popup"

    readonly property Popup popup: dialog as Popup
    property url picture: popup.picture
    property string message: popup.message
    property var links: popup.links

    title: popup.title ? Texts.of(popup.title) : ""
    closeButton: true

    Image {
        visible: source != ""
        width: parent.width
        height: 460
        source: view.picture
        sourceSize: Qt.size(width, height)
        fillMode: Image.PreserveAspectFit
        asynchronous: true
    }
    LongText {
        visible: text
        width: parent.width
        mostHeight: view.height - 840 - view.links.length * 192 // what the picture, the frame and the buttons take
        text: Texts.of(view.message)
    }
    Repeater {
        model: view.links
        GameButton {
            required property int index
            required property var modelData
            width: parent.width
            text: Texts.of(modelData.text)
            ground: index === 0 ? Theme.go : Theme.neutral
            onClicked: view.popup.press(index)
        }
    }
}
