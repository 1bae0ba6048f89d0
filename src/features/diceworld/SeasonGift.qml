import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The gift of a season that has just been won. It wriggles until it is opened, and then its lid flies off. */
Rectangle {
    id: gift

    property var season
    property bool opening
    property real burst: opening ? 1 : 0

    signal clicked

    color: Qt.alpha(Theme.shade, 0.92)
    NumberAnimation on opacity { from: 0; to: 1; duration: Theme.quick }
    Behavior on burst { NumberAnimation { duration: 800; easing.type: Easing.InBack } }

    MouseArea { anchors.fill: parent; preventStealing: true }
    Rays { anchors.centerIn: box; size: 1300; opacity: 0.7 }
    Ribbon {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: box.top; bottomMargin: 140 }
        width: 760
        text: Texts.of("stages") + " " + Texts.range(gift.season.firstLevel, gift.season.lastLevel)
    }
    Tappable {
        id: box
        anchors.centerIn: parent
        width: 640
        height: 640
        onClicked: gift.clicked()
        Picture { name: "gift_body"; size: 640; scale: 1 + 0.1 * gift.burst }
        Picture { name: "gift_head"; size: 640; x: 200 * gift.burst; y: -700 * gift.burst; rotation: 50 * gift.burst }
    }
    GameButton {
        objectName: "openGift"
        anchors { horizontalCenter: parent.horizontalCenter; top: box.bottom; topMargin: 140 }
        width: 560
        height: 170
        enabled: !gift.opening
        ground: Theme.reward
        text: Texts.of("dice_world_open_gift")
        onClicked: gift.clicked()
    }
    IdleMotion { pause: 1.5; running: !gift.opening; onPlay: wriggle.restart() }
    SequentialAnimation {
        id: wriggle
        NumberAnimation { target: box; property: "rotation"; to: -8; duration: 90 }
        NumberAnimation { target: box; property: "rotation"; to: 0; duration: 600; easing.type: Easing.OutElastic }
    }
}
