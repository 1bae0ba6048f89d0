import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** A row of a `PopupMenu`. Its count shows on the menu's button, too. Its own button is made when the menu first opens. */
Item {
    id: row

    property string label ///< a key
    property string picture
    property Ground ground: Theme.neutral
    property int count ///< of news
    property bool offered: true ///< in place of `visible`, which is false for all rows while the menu is closed

    signal clicked

    objectName: label
    visible: offered
    width: 520
    height: Theme.touch
    onVisibleChanged: if (visible) content.active = true
    Component.onCompleted: if (visible) content.active = true

    Loader {
        id: content
        active: false
        anchors.fill: parent
        sourceComponent: GameButton {
            text: Texts.of(row.label)
            textSize: Theme.normal
            picture: row.picture
            ground: row.ground
            onClicked: row.clicked()

            CountBadge {
                count: row.count
                anchors { right: parent.right; top: parent.top; margins: -10 }
            }
        }
    }
}
