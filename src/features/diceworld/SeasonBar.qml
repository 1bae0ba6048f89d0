import QtQuick
import Brisundal.Content
import Brisundal.Data
import Brisundal.Kit

/** A season's levels in a row, with the player's marker on them and the gift at their end. */
Item {
    id: bar

    property var season
    property real passed ///< levels, in the whole world
    property bool current ///< the marker is here
    property bool claimed

    readonly property int count: season.labels.length
    readonly property real done: Math.max(0, Math.min(count, passed - season.firstLevel + 1))
    readonly property real lineY: 215

    signal giftClicked

    /** Of a level's middle, counted from 0; the gift comes after the last. */
    function xOf(place: real): real {
        const along = 60 + (width - 150) * place / count
        return LayoutMirroring.enabled ? width - along : along
    }

    height: 300

    component Line: Rectangle {
        property real to
        x: Math.min(bar.xOf(0), bar.xOf(to))
        y: bar.lineY - height / 2
        width: Math.abs(bar.xOf(to) - bar.xOf(0))
    }
    Line { to: bar.count; height: 40; color: Theme.outline; border { width: 3; color: Theme.bar.rim } }
    Line { to: bar.done; height: 24; color: Theme.reward.high }
    Repeater {
        model: bar.season.labels
        Rectangle {
            id: slot
            required property int index
            required property string modelData
            readonly property Ground ground: index + 1 <= bar.done ? Theme.reward : bar.current && index <= bar.done ? Theme.go : Theme.dialog
            x: bar.xOf(index) - width / 2
            y: bar.lineY - height / 2
            width: 92
            height: 92
            radius: 46
            color: ground.low
            border { width: 6; color: ground.rim }
            GameText { anchors { fill: parent; margins: 12 } text: Texts.number(bar.season.firstLevel + slot.index); color: slot.ground.text; wrapMode: Text.NoWrap }
            Loader {
                active: slot.modelData
                x: 10
                y: 78
                sourceComponent: LiveopsObjectHolder {
                    width: 72
                    height: 72
                    key: bar.season.markPrefix ? bar.season.markPrefix + slot.modelData : ""
                    Picture { name: "fire"; size: 72 }
                }
            }
        }
    }
    Tappable {
        objectName: "seasonGift"
        enabled: !bar.claimed
        x: bar.xOf(bar.count) - width / 2
        y: bar.lineY - height / 2 - 14
        width: 150
        height: 150
        scale: down ? 0.9 : bar.current && bar.done === bar.count ? 1.35 : 1
        Behavior on scale { NumberAnimation { duration: Theme.calm; easing { type: Easing.OutBack; overshoot: 5 } } }
        onClicked: bar.giftClicked()
        Picture { name: "gift"; size: 150 }
        Picture { visible: bar.claimed; name: "check"; size: 90; y: 76; anchors { right: parent.right; rightMargin: -10 } }
    }
    Loader {
        active: bar.current
        x: bar.xOf(bar.done)
        y: bar.lineY - 60 - 50 * Math.sin(bar.done % 1 * Math.PI)
        scale: Math.min(1, 3 * (bar.count - bar.done))
        sourceComponent: Item {
            objectName: "marker"
            Rectangle { x: -22; y: -38; width: 44; height: 44; rotation: 45; color: Theme.highlight; antialiasing: true }
            Portrait { card: OwnPlayerCard.card; x: -62; y: -142; width: 124; height: 124 }
        }
    }
}
