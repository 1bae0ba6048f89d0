import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Pass

/** The wheel at the end of the tiers. Its button does what all of it does. */
Tappable {
    id: banner
    objectName: "luckyWheel"

    property bool ready: false

    height: 400
    onPressed: Sound.play("Click")

    background: Plate { ground: PassGround { } }
    Rays { anchors.centerIn: wheel; size: 400; turning: banner.ready }
    Picture { id: wheel; name: "wheel"; size: 300; y: 44; anchors { left: parent.left; leftMargin: 40 } }
    Column {
        y: 16
        anchors { left: wheel.right; right: parent.right; margins: 36 }
        GameText { width: parent.width; height: 80; text: Texts.of("lucky_wheel"); color: PassSkin.goldenTextColor; font.pixelSize: Theme.large }
        GameText { width: parent.width; height: 120; text: Texts.of("lucky_wheel_banner"); font.pixelSize: Theme.small; lineHeight: 0.85 }
        GameButton {
            anchors.horizontalCenter: parent.horizontalCenter
            width: 420
            text: Texts.of("spin_wheel")
            ground: banner.ready ? Theme.go : Theme.neutral
            onClicked: banner.clicked()
        }
    }
}
