import QtQuick
import Brisundal.Data
import Brisundal.Kit

/**
 * One value of many, between two arrows that go round. A value is a number or the key of a text.
 *
 *     Selector { id: level; items: [5, 10, 15]; Component.onCompleted: setValue(clan.minLevel) }
 */
Plate {
    id: selector

    property var items: []
    property int selectedIndex
    readonly property var selectedValue: items[selectedIndex]

    function setValue(value) {
        const index = items.findIndex((item) => String(item) === String(value))
        if (index >= 0) selectedIndex = index
    }
    function step(by: int) { selectedIndex = (selectedIndex + by + items.length) % Math.max(1, items.length) }

    implicitWidth: 600
    implicitHeight: Theme.touch
    ground: Theme.bar
    depth: 0

    ArrowButton { id: previous; objectName: "previous"; anchors.left: parent.left; onClicked: selector.step(-1) }
    GameText {
        anchors { left: previous.right; right: next.left; margins: 12 }
        height: parent.height
        text: typeof selector.selectedValue === "number" ? Texts.number(selector.selectedValue) : Texts.of(selector.selectedValue ?? "")
    }
    ArrowButton { id: next; objectName: "next"; forward: true; anchors.right: parent.right; onClicked: selector.step(1) }
}
