import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu

/** The five tabs below all pages. The chosen one stands out. */
Item {
    id: bar

    property int current: MenuHub.currentTab
    property var counts: [0, 0, 0, 0, 0] ///< of news, by tab

    readonly property var tabs: [
        { picture: "rewards", text: "rewards" },
        { picture: "events", text: "events" },
        { picture: "home", text: "home" },
        { picture: "clan", text: "clan" },
        { picture: "shop", text: "shop" }
    ]

    height: 196

    /** Where a tab is, from the left. */
    function middleOf(tab: int): real { return width / tabs.length * ((Texts.rightToLeft ? tabs.length - 1 - tab : tab) + 0.5) }

    Rectangle {
        anchors { fill: parent; topMargin: 20; bottomMargin: -200 }
        gradient: Gradient {
            GradientStop { position: 0; color: Theme.panel.high }
            GradientStop { position: 0.5; color: Theme.panel.edge }
        }
        Rectangle { width: parent.width; height: 6; color: Theme.panel.rim }
        Rectangle { width: parent.width; height: 8; y: -8; color: Theme.outline }
    }
    Row {
        anchors.fill: parent
        Repeater {
            model: bar.tabs
            TabButton {
                required property int index
                required property var modelData
                objectName: modelData.text
                width: bar.width / bar.tabs.length
                height: bar.height
                picture: modelData.picture
                text: Texts.of(modelData.text)
                checked: index === bar.current
                count: bar.counts[index]
                onClicked: MenuHub.scrollTo(index)
                FlightTarget { resource: modelData.text + "Tab" }
            }
        }
    }
}
