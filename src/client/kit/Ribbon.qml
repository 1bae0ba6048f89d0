import QtQuick

/** A title on a golden plate, as it sits on the upper edge of dialogs and panels. */
Item {
    id: ribbon

    property alias text: label.text

    width: Math.min(760, Math.max(420, label.implicitWidth + 140))
    height: 128

    Plate {
        anchors.fill: parent
        ground: Theme.reward
        radius: 40
    }
    GameText {
        id: label
        anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; bottomMargin: Theme.depth }
        color: Theme.reward.text
        font.pixelSize: Theme.large
        wrapMode: Text.NoWrap
    }
}
