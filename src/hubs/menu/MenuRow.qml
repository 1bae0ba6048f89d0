import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu

/** A row of ☰. Its count shows on ☰, too. */
GameButton {
    id: row

    property string label ///< a key
    property string address ///< of the place that it opens; or take `onClicked`
    property int count ///< of news
    property bool offered: true ///< in place of `visible`, which is false for all rows while ☰ is closed

    objectName: label
    visible: offered
    width: 520
    text: Texts.of(label)
    textSize: Theme.normal
    onClicked: {
        MenuHub.optionsOpen = false
        Routes.open(address)
    }

    CountBadge {
        count: row.count
        anchors { right: parent.right; top: parent.top; margins: -10 }
    }
}
