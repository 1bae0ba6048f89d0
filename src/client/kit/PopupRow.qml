import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** A row of a `PopupMenu`. Its count shows on the menu's button, too. */
GameButton {
    id: row

    property string label ///< a key
    property int count ///< of news
    property bool offered: true ///< in place of `visible`, which is false for all rows while the menu is closed

    objectName: label
    visible: offered
    width: 520
    text: Texts.of(label)
    textSize: Theme.normal

    CountBadge {
        count: row.count
        anchors { right: parent.right; top: parent.top; margins: -10 }
    }
}
