import QtQuick
import Brisundal.Content
import Brisundal.Kit

/** A season's master at home, in a glass globe on the world's stage. One who isn't reached yet stands still in the dark. */
Tappable {
    id: globe

    property var season
    property int albumId: -1
    property bool asleep
    property real hop: 0

    /** "Happy" or "Angry". */
    function play(mood: string) { (mood === "Happy" ? happy : angry).restart() }

    height: width * 1.12

    Image {
        x: globe.width * 0.05
        width: globe.width * 0.9
        height: width
        source: globe.season.home ?? ""
        asynchronous: true
    }
    Item {
        id: figure
        x: (globe.width - width) / 2
        y: globe.width * (0.15 - 0.05 * globe.hop)
        width: globe.width * 0.68
        height: width
        transformOrigin: Item.Bottom
        Image { anchors.fill: parent; source: globe.season.figure ?? ""; asynchronous: true }
        Loader { anchors.fill: parent; active: !globe.season.figure; sourceComponent: MasterPicture { number: globe.season.master } }
    }
    Rectangle {
        x: globe.width * 0.05
        width: globe.width * 0.9
        height: width
        radius: width / 2
        color: "#2a2556"
        visible: opacity > 0
        opacity: globe.asleep ? 0.72 : 0
        Behavior on opacity { NumberAnimation { duration: 700 } }
    }
    RemotePicture {
        kind: AssetLoader.DiceWorldStage
        number: globe.albumId >= 0 ? globe.albumId : ""
        visible: globe.albumId >= 0
        y: globe.width * 0.74
        width: globe.width
        height: globe.width * 0.38
    }

    IdleMotion { pause: 3; running: !globe.asleep; onPlay: sway.restart() }
    SequentialAnimation {
        id: sway
        NumberAnimation { target: figure; property: "rotation"; to: -3; duration: 350; easing.type: Easing.InOutSine }
        NumberAnimation { target: figure; property: "rotation"; to: 3; duration: 500; easing.type: Easing.InOutSine }
        NumberAnimation { target: figure; property: "rotation"; to: 0; duration: 350; easing.type: Easing.InOutSine }
    }
    SequentialAnimation {
        id: happy
        loops: 3
        NumberAnimation { target: globe; property: "hop"; to: 1; duration: 180; easing.type: Easing.OutQuad }
        NumberAnimation { target: globe; property: "hop"; to: 0; duration: 180; easing.type: Easing.InQuad }
    }
    ParallelAnimation {
        id: angry
        NumberAnimation { target: figure; property: "scale"; to: 1.14; duration: 250; easing.type: Easing.OutBack }
        SequentialAnimation {
            loops: 5
            NumberAnimation { target: figure; property: "rotation"; to: -4; duration: 65 }
            NumberAnimation { target: figure; property: "rotation"; to: 4; duration: 65 }
        }
    }
}
