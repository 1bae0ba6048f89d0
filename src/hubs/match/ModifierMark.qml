import QtQuick
import Brisundal.Kit

/** One modifier over its cell. It flies to a new cell, and ice and bubbles burst when they are done with. */
Item {
    id: mark

    property var modifier ///< type, cell, multiplier, held, step, travels, disabled; source and order if a bubble threw it;
                          ///< below: how many lie on its cell before it
    property var areaOf ///< gives the rectangle of a cell
    property bool thrown: modifier.source < 0
    property bool flies: false
    property bool small: false ///< on the opponent's narrow cells

    readonly property rect area: areaOf(thrown ? modifier.cell : Math.max(0, modifier.source))
    readonly property bool ice: modifier.type === "freeze"
    readonly property bool bubble: modifier.type === "combo_bubble"
    property real burst: modifier.disabled ? 1 : 0

    x: area.x
    y: area.y
    z: ice ? 0 : bubble ? 1 : 2
    width: area.width
    height: area.height
    Behavior on x { enabled: mark.flies; NumberAnimation { duration: 500; easing.type: Easing.InOutBack } }
    Behavior on y { enabled: mark.flies; NumberAnimation { duration: 500; easing.type: Easing.InOutBack } }
    Behavior on burst { enabled: mark.flies; NumberAnimation { duration: 650; easing.type: Easing.OutQuad } }

    SequentialAnimation {
        running: true
        PauseAnimation { duration: mark.modifier.source < 0 ? 100 : 20 + 200 * mark.modifier.order }
        ScriptAction { script: { mark.flies = true; mark.thrown = true } }
    }
    Picture {
        visible: mark.ice && mark.burst < 0.2
        name: "modifier_ice"
        anchors { fill: parent; margins: 2 }
        fillMode: Image.Stretch
        MouseArea { // the cell below can't be chosen
            objectName: "ice" + mark.modifier.cell
            anchors.fill: parent
            enabled: !mark.small && !mark.modifier.disabled
            onPressed: Sound.play("Click")
            onClicked: Toast.show("frozen_box")
        }
    }
    Item {
        id: corner
        readonly property int pace: (mark.modifier.below ?? 0) * (mark.small ? 40 : 56)
        x: parent.width - 24 - (mark.modifier.disabled ? pace : 0) // used ones lie side by side, clear of the cell's score
        y: 20 + (mark.modifier.disabled ? 0 : pace)
        scale: mark.small ? 0.72 : 1
        Behavior on x { enabled: mark.flies; NumberAnimation { duration: 500 } }
        Behavior on y { enabled: mark.flies; NumberAnimation { duration: 500 } }
        ComboMark {
            visible: mark.modifier.type === "combo"
            anchors.centerIn: parent
            multiplier: mark.modifier.multiplier
            step: mark.modifier.step
            travels: mark.modifier.travels && !mark.small
            used: mark.modifier.disabled
        }
    }
    Item {
        visible: mark.bubble && mark.burst < 0.3
        x: mark.small ? parent.width / 2 : corner.x + 8 // a narrow cell has room for it until there is a score
        y: mark.small ? parent.height / 2 : corner.y - 10
        scale: 0.92 + 2 * mark.burst
        Repeater {
            model: mark.bubble ? Math.min(3, mark.modifier.held.length) : 0
            ComboMark {
                required property int index
                multiplier: mark.modifier.held[index] ?? 2
                transform: Scale { xScale: 0.62; yScale: 0.62; origin { x: 38; y: 38 } }
                x: 25 * Math.sin(index * 2.1) - 38
                y: -25 * Math.cos(index * 2.1) - 38
            }
        }
        Picture { name: "modifier_bubble"; size: 120; anchors.centerIn: parent }
    }
    Repeater { // shards, or drops
        model: (mark.ice || mark.bubble) && mark.burst > 0 && mark.burst < 1 ? 14 : 0
        Rectangle {
            required property int index
            readonly property real reach: mark.burst * (90 + index % 3 * 50)
            width: 20 + index % 4 * 9
            height: width
            radius: mark.ice ? 3 : width / 2
            color: index % 2 ? "white" : "#8fdcff"
            x: (mark.ice || mark.small ? mark.width / 2 : corner.x) + reach * Math.cos(index * 2.4)
            y: mark.height / 3 + reach * Math.sin(index * 2.4) + 120 * mark.burst * mark.burst
            rotation: index * 40 + 300 * mark.burst
            opacity: 1 - mark.burst * mark.burst
        }
    }
}
