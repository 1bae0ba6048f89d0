import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The page of a tab that isn't open yet: it says so, and what it will be for. */
Item {
    id: page

    property string name ///< of the tab: "shop"

    Picture {
        name: "rays"
        size: 1000
        opacity: 0.35
        anchors.centerIn: picture
    }
    Picture {
        id: picture
        name: "empty_" + page.name
        size: 600
        anchors { horizontalCenter: parent.horizontalCenter; bottom: text.top; bottomMargin: 60 }
    }
    Plate {
        id: text
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.verticalCenter; topMargin: 150 }
        width: 860
        height: label.height + 160
        Ribbon {
            text: Texts.of(page.name)
            anchors.horizontalCenter: parent.horizontalCenter
            y: -height / 2
        }
        GameText {
            id: label
            x: Theme.margin
            y: 90
            width: parent.width - 2 * Theme.margin
            text: Texts.of(page.name + "_soon")
            fontSizeMode: Text.FixedSize
        }
    }
}
