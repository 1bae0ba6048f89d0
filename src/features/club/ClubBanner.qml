import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu

/** In the carousel of the home page. It invites, letter by letter; for a member it is full of talk. */
BannerCard {
    id: banner
    objectName: "clubBanner"

    property bool joined: false
    readonly property string invitation: Texts.of("club_info_01")
    property int typed: invitation.length

    ground: Theme.special
    onClicked: Routes.open("Menu/Social")

    component Talk: Rectangle {
        property alias text: words.text
        width: 330
        height: 92
        radius: 40
        color: Theme.paper.high
        GameText { id: words; anchors { fill: parent; leftMargin: 20; rightMargin: 20 } color: Theme.paper.text; font.pixelSize: Theme.small; wrapMode: Text.NoWrap }
    }

    Rays { size: 420; opacity: 0.5; anchors.centerIn: house; turning: false }
    Picture { id: house; y: banner.joined ? 130 : 96; anchors { left: parent.left; leftMargin: banner.joined ? 14 : (parent.width - width) / 2 } name: "club_house"; size: 330 }
    GameText { x: 24; y: 12; width: parent.width - 48; height: 96; text: Texts.of("club_house"); font.pixelSize: 64; wrapMode: Text.NoWrap }
    Talk { visible: banner.joined; y: 128; anchors { left: parent.left; leftMargin: 330 } rotation: -3; text: Texts.of("club_msg_01") }
    Talk { visible: banner.joined; y: 242; anchors { left: parent.left; leftMargin: 346 } rotation: 2; text: Texts.of("club_msg_02") }
    Talk { visible: banner.joined; y: 356; anchors { left: parent.left; leftMargin: 334 } rotation: -2; text: Texts.of("club_msg_03") }
    GameText { visible: !banner.joined; x: 24; y: 422; width: parent.width - 48; height: 62; text: banner.invitation.slice(0, banner.typed); font.pixelSize: 32; wrapMode: Text.NoWrap }
    GameText { x: 24; y: 478; width: parent.width - 48; height: 80; text: Texts.of(banner.joined ? "club_back" : "club_info_02"); color: Theme.highlight; wrapMode: Text.NoWrap }

    NumberAnimation on typed { running: !banner.joined; from: 0; to: banner.invitation.length; duration: 50 * to }
}
