import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Referral
import Brisundal.Rewards

/** On the rewards page: the way to invite friends, and the place for the code of the friend who has invited the player. */
Column {
    id: panel

    property var referee: RefereeBanner

    function send() { Qt.inputMethod.commit(); code.focus = false; referee.sendClicked(code.text) }

    width: 1008
    spacing: 36

    ReferralGround { id: teal }
    Tappable {
        id: way
        objectName: "inviteFriends"
        width: parent.width
        height: 260
        onClicked: { Sound.play("Click"); Routes.open("Menu/Referral/RewardPage") }
        background: Plate { ground: teal; sunk: way.down ? 1 : 0 }

        Picture { id: art; y: -6; anchors { left: parent.left; leftMargin: Theme.gap } name: "referral_friends"; size: 260 }
        GameText { id: title; y: 30; height: 90; anchors { left: art.right; right: parent.right; margins: 32 } text: Texts.of("invite_friends"); font.pixelSize: Theme.large }
        GameText { y: 116; height: 110; anchors { left: title.left; right: title.right } text: Texts.of("referral_pitch"); color: Theme.highlight; font.pixelSize: Theme.small; lineHeight: 0.85 }
    }
    Plate {
        objectName: "referee"
        visible: panel.referee.offered
        width: parent.width
        height: 340
        ground: teal

        Loader {
            id: prize
            active: parent.visible
            width: 170
            anchors { left: parent.left; leftMargin: 44; verticalCenter: parent.verticalCenter }
            sourceComponent: ResourceItem { card: panel.referee.reward; size: 170 }
        }
        GameText {
            id: words
            y: 20
            height: 124
            anchors { left: prize.right; right: parent.right; leftMargin: 44; rightMargin: 32 }
            text: panel.referee.hasReferralCode ? Texts.of("referral_title_level", panel.referee.levelThreshold) : Texts.of("referral_title_enter")
            font.pixelSize: 40
            lineHeight: 0.85
        }
        DigitsField {
            id: code
            objectName: "inviterCode"
            visible: !panel.referee.hasReferralCode
            y: 156
            anchors { left: words.left; right: go.left; rightMargin: Theme.gap }
            placeholderText: Texts.of("referral_code")
            digits: 10
            onAccepted: panel.send()
        }
        GameProgress {
            visible: !code.visible
            anchors { left: code.left; right: code.right; verticalCenter: code.verticalCenter }
            value: UserData.level >= panel.referee.levelThreshold ? 1 : UserData.level / panel.referee.levelThreshold
            text: Texts.of("referral_level", panel.referee.levelThreshold, Math.min(UserData.level, panel.referee.levelThreshold))
        }
        GameButton {
            id: go
            objectName: code.visible ? "sendCode" : "claimInvited"
            y: code.y
            anchors.right: words.right
            width: 270
            text: Texts.of(code.visible ? "referral_send" : "collect")
            textSize: Theme.normal
            ground: code.visible || UserData.level >= panel.referee.levelThreshold ? Theme.go : Theme.disabled
            onTextChanged: pause()
            onClicked: code.visible ? panel.send() : panel.referee.claimClicked()
        }
    }
}
