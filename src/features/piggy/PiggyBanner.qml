import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu
import Brisundal.Piggy

/** In the carousel of the home page, while the piggy is full. Its words bob. */
BannerCard {
    id: banner
    objectName: "piggyBanner"

    property alias piggy: look.piggy
    property real bob

    ground: PiggyLook { id: look }
    onClicked: Routes.open("Menu/Piggy")

    Rays { size: 560; opacity: 0.8; anchors.centerIn: pig }
    PiggyPicture { id: pig; look: look; size: 400; y: 84; anchors.horizontalCenter: parent.horizontalCenter }
    GameText { x: 24; y: 22 - banner.bob; width: parent.width - 48; height: 96; text: Texts.of("piggy_full"); font.pixelSize: 64; wrapMode: Text.NoWrap }
    GameText { x: 24; y: 470 - banner.bob; width: parent.width - 48; height: 90; text: Texts.of("piggy_break_now"); color: Theme.highlight; font.pixelSize: Theme.large; wrapMode: Text.NoWrap }

    IdleMotion { pause: 3; running: banner.visible && !Dialogs.showing; onPlay: bobbing.restart() }
    SequentialAnimation {
        id: bobbing
        NumberAnimation { target: banner; property: "bob"; to: 10; duration: 450; easing.type: Easing.InOutSine }
        NumberAnimation { target: banner; property: "bob"; to: 0; duration: 450; easing.type: Easing.InOutSine }
    }
}
