import QtQuick
import QtQuick.Controls.Basic
import Brisundal.Kit

/** A few lines for the player to type in. What would make them too many or too long isn't taken. */
ScrollView {
    id: box

    property alias text: area.text
    property alias placeholderText: area.placeholderText
    property int maximumLength: 300
    property int maximumLines: 100

    implicitHeight: 220
    contentWidth: availableWidth
    background: Plate {
        ground: Theme.bar
        depth: 0
        Rectangle { visible: area.activeFocus; anchors.fill: parent; radius: parent.radius; color: "transparent"; border { width: 5; color: Theme.highlight } }
    }

    TextArea {
        id: area

        property string taken

        padding: Theme.gap
        leftPadding: Theme.margin
        rightPadding: Theme.margin
        color: Theme.text
        placeholderTextColor: Theme.textSoft
        selectionColor: Theme.neutral.high
        font { family: GameFont.name; weight: Font.Medium; pixelSize: Theme.small }
        textFormat: TextEdit.PlainText
        wrapMode: TextEdit.Wrap
        onTextChanged: {
            const isTooMuch = text.length > box.maximumLength || text.split("\n").length > box.maximumLines
            const added = text.length - taken.length
            if (isTooMuch && activeFocus && added > 0)
                remove(cursorPosition - added, cursorPosition)
            else
                taken = text
        }
    }
}
