import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards
import Brisundal.Road

/** One level, around its place on the road: its prize on a post behind, its number and its target in front. */
Item {
    id: item

    property var step
    property bool reached
    property bool gained
    property bool next ///< it is the one to play

    onGainedChanged: if (gained) cheer.restart()

    Picture { name: RoadLands.picture("plant", item.step.season); size: 150 + item.step.level % 3 * 25; x: -190 - width / 2; y: -84 - height }
    Picture { name: RoadLands.picture("plant", item.step.season); size: 130 + item.step.level % 2 * 50; x: 185 - width / 2; y: 400 + item.step.level % 3 * 25 - height }
    Picture { visible: item.step.checkpoint; name: visible ? "road_gate" : ""; size: 460; x: -230; y: -490 }
    Rectangle { visible: !item.step.checkpoint; x: -13; y: -250; width: 26; height: 160; radius: 8; color: "#b9652f"; border { width: 5; color: Theme.outline } }
    Plate {
        id: sign
        ground: item.gained ? Theme.disabled : item.step.checkpoint ? Theme.title : Theme.neutral
        width: 230
        height: 270
        x: -width / 2
        y: item.step.checkpoint ? -690 : -500

        Rays { visible: item.step.checkpoint && !item.gained; name: visible ? "rays" : ""; turning: false; z: -1; size: 520; opacity: 0.9; anchors.centerIn: parent }
        Glow { visible: item.next; pause: 3 }
        ResourceItem {
            card: item.step.reward
            size: 160
            textSize: 52
            labelled: !item.gained && card.amount > 0
            opacity: item.gained ? 0.55 : 1
            anchors { centerIn: parent; verticalCenterOffset: labelled ? 0 : -6 }
        }
        Picture { id: check; visible: item.gained; name: "check"; size: 120; x: 135; y: 160 }
    }
    Plate {
        ground: item.reached ? Theme.reward : Theme.neutral
        width: 124
        height: 132
        radius: 62
        x: -62
        y: 50
        GameText {
            anchors { fill: parent; margins: 12; bottomMargin: 22 }
            text: Texts.number(item.step.level)
            color: parent.ground.text
            font.pixelSize: 64
            wrapMode: Text.NoWrap
        }
    }
    Rectangle {
        visible: !item.reached || item.next
        x: -width / 2
        y: 204
        width: 210
        height: 72
        radius: 36
        color: Qt.alpha(Theme.outline, 0.8)
        Picture { name: "trophy"; size: 64; x: 10; y: 4 }
        GameText { x: 76; width: 118; height: 72; text: Texts.number(item.step.score); color: Theme.highlight; wrapMode: Text.NoWrap }
    }
    Repeater {
        model: cheer.running ? 10 : 0
        Picture {
            required property int index
            name: "star"
            size: 70
            x: 300 * cheer.part * Math.cos(index * 0.63) - 35
            y: sign.y + 100 + 300 * cheer.part * Math.sin(index * 0.63)
            opacity: 1 - cheer.part * cheer.part
        }
    }
    ParallelAnimation {
        id: cheer
        property real part
        NumberAnimation { target: cheer; property: "part"; from: 0; to: 1; duration: 800; easing.type: Easing.OutCubic }
        NumberAnimation { target: check; property: "scale"; from: 3; to: 1; duration: Theme.calm; easing.type: Easing.OutBack }
    }
}
