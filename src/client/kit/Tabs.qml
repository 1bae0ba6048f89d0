import QtQuick
import Brisundal.Kit

/**
 * One of a few, side by side: the tabs of a page, or any other choice.
 *
 *     Tabs { model: [{ text: Texts.of("dices"), picture: "dice", badge: 2 }, …]; current: page.tab; onChosen: (i) => page.open(i) }
 *
 * It only asks: whoever owns the choice sets `current`. A tab may also have a `name` by which tests find it.
 */
Plate {
    id: tabs

    property var model: []
    property int current
    property Ground chosenGround: Theme.reward
    readonly property real tabWidth: width / Math.max(1, model.length)
    readonly property int textSize: Array.from(buttons.children).reduce((least, button) => Math.min(least, button.fitting ?? least), Theme.normal)

    signal chosen(int index)

    implicitWidth: 984
    implicitHeight: Theme.touch
    ground: Theme.bar
    depth: 0

    Plate {
        property real place: tabs.current
        visible: tabs.current >= 0
        anchors { left: parent.left; leftMargin: place * tabs.tabWidth + 12 }
        y: 12
        width: tabs.tabWidth - 24
        height: parent.height - 24
        radius: tabs.radius - 12
        depth: 6
        ground: tabs.chosenGround
        Behavior on place { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutCubic } }
    }
    FontMetrics {
        id: letters
        font { family: GameFont.name; weight: Font.Bold; pixelSize: Theme.normal }
    }
    Row {
        id: buttons
        Repeater {
            model: tabs.model.length // a new badge or text keeps the buttons
            GameButton {
                required property int index
                readonly property var tab: tabs.model[index] ?? {}
                readonly property int fitting: Theme.normal * Math.min(1, textRoom / letters.advanceWidth(text)) // all have the size of the longest
                objectName: tab.name ?? ""
                width: tabs.tabWidth
                height: tabs.height
                horizontalPadding: Theme.gap
                topPadding: 4
                bottomPadding: 8
                background.visible: false
                ground: index === tabs.current ? tabs.chosenGround : tabs.ground
                text: tab.text ?? ""
                picture: tab.picture ?? ""
                textSize: tabs.textSize
                onClicked: if (index !== tabs.current) tabs.chosen(index)

                CountBadge {
                    count: parent.tab.badge ?? 0
                    anchors { right: parent.right; rightMargin: 8; top: parent.top; topMargin: -20 }
                }
            }
        }
    }
}
