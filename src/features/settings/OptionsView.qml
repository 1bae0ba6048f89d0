import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Settings
import Brisundal.Studio

/** The settings, one line for each. What isn't there yet isn't offered. */
DialogFrame {
    id: view

    readonly property DialogOptions options: dialog as DialogOptions
    property string email: UserData.email
    property string phone: StudioId.phone
    property var links: SocialLinks.links
    property var ways: [
        { text: "tutorial", picture: "question", address: "Settings/Tutorial" },
        { text: "support", picture: "support", address: "Settings/Support" }
    ].filter((way) => Routes.has(way.address))

    objectName: "settings"
    title: Texts.of("setting")
    closeButton: true

    component Switch: OptionRow { isSwitch: true }
    Column {
        width: parent.width
        spacing: 20
        Switch {
            text: Texts.of("sound")
            picture: on ? "sound_on" : "sound_off"
            on: !Sound.audioMute
            onClicked: view.options.onClickAudio()
        }
        Switch {
            text: Texts.of("chat")
            picture: "chat"
            on: UserData.chatEnabled
            onClicked: view.options.onClickChatStatus()
        }
        Switch {
            text: Texts.of("challenge")
            picture: "duel"
            on: UserData.challengeEnabled
            onClicked: view.options.onClickChallengeStatus()
        }
        OptionRow {
            objectName: "language"
            text: Texts.of("language")
            picture: "globe"
            value: view.options.language
            onClicked: view.options.onClickChangeLanguage()
        }
        OptionRow {
            text: Texts.of("email")
            picture: "mail"
            value: Texts.of(view.email ? "connected_email" : "disconnected_email")
            onClicked: view.options.onClickEmail()
        }
        Row {
            width: parent.width
            spacing: 20
            OptionRow {
                width: parent.width - details.width - parent.spacing
                text: Texts.of("phone")
                picture: "phone"
                value: view.phone ? Texts.digits(view.phone) : Texts.of("disconnected_email")
                onClicked: Routes.open("Phone/Number")
            }
            IconButton { id: details; objectName: "details"; picture: "id_card"; onClicked: Routes.open("Phone/Account") }
        }
    }
    Row {
        id: social
        visible: view.links.length
        width: parent.width
        spacing: Theme.gap
        Repeater {
            model: view.links
            SocialButton {
                required property int index
                required property var modelData
                objectName: modelData.text
                width: (social.width - social.spacing) / 2
                text: Texts.of(modelData.text)
                picture: modelData.picture
                gems: modelData.gems
                note: modelData.note ? Texts.of(modelData.note) : ""
                onClicked: SocialLinks.open(index)
            }
        }
    }
    Row {
        id: help
        visible: view.ways.length
        width: parent.width
        spacing: Theme.gap
        Repeater {
            model: view.ways
            GameButton {
                required property var modelData
                width: (help.width - (view.ways.length - 1) * help.spacing) / view.ways.length
                text: Texts.of(modelData.text)
                picture: modelData.picture
                textSize: Theme.normal
                onClicked: Routes.open(modelData.address)
            }
        }
    }
    Item {
        width: parent.width
        height: Theme.touch
        GameButton {
            objectName: "inviteRow"
            anchors { left: parent.left; right: logOut.left; rightMargin: Theme.gap }
            horizontalPadding: Theme.gap
            text: Texts.of("invite_friends")
            picture: "friends"
            textSize: Theme.normal
            onClicked: view.options.onClickInviteFriends()
        }
        GameText {
            anchors { left: parent.left; right: parent.right; top: parent.bottom; topMargin: 4 }
            height: 44
            text: Texts.of("version", view.options.version)
            color: Theme.textSoft
            font.pixelSize: 28
        }
        GameButton {
            id: logOut
            anchors.right: parent.right
            width: (parent.width - Theme.gap) / 2
            text: Texts.of("log_out")
            ground: Theme.stop
            textSize: Theme.normal
            onClicked: view.options.logOut()
        }
    }
}
