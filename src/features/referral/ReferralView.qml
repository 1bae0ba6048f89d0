import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The player's code, the thresholds, the friends who have come, and the button that invites more. */
PageFrame {
    id: view

    property var referral: dialog
    property int code: UserData.userID
    readonly property int claimed: referral.currentCount

    objectName: "referral"
    title: Texts.of("invite_friends")
    ground: ReferralGround { }
    infoButton: true
    showSound: ""
    hideSound: ""
    onInfo: referral.infoClicked()
    onClaimedChanged: if (!referral.waiting) swell.restart()

    Picture { id: art; anchors { left: parent.left; leftMargin: 32 } name: "referral_friends"; size: 400 }
    Column {
        y: 30
        anchors { left: art.right; right: parent.right; leftMargin: Theme.gap; rightMargin: Theme.margin }

        GameText { width: parent.width; height: 70; text: Texts.of("referral_your_code") }
        Plate {
            width: parent.width
            height: 140
            ground: Theme.paper
            GameText { anchors { fill: parent; bottomMargin: parent.depth } text: Texts.digits(view.code); color: Theme.paper.text; font { pixelSize: Theme.huge; letterSpacing: 6 } wrapMode: Text.NoWrap }
        }
        Row {
            id: count
            anchors.horizontalCenter: parent.horizontalCenter
            topPadding: 20
            spacing: 16
            Picture { name: "friends"; size: 100 }
            GameText { objectName: "claimed"; height: 100; text: Texts.outOf(view.claimed, view.referral.thresholds[steps.count - 1]?.count ?? 0); font.pixelSize: 64; color: Theme.highlight; wrapMode: Text.NoWrap }
        }
    }
    Plate {
        id: track
        anchors { top: art.bottom; horizontalCenter: parent.horizontalCenter }
        width: 984
        height: 330
        ground: view.ground

        Row {
            anchors { fill: parent; margins: 22 }
            Repeater {
                id: steps
                model: view.referral.thresholds
                ReferralRewardThreshold { required property var modelData; width: 940 / steps.count; threshold: modelData; claimed: view.claimed }
            }
        }
    }
    ScrollList {
        id: list
        anchors { top: track.bottom; bottom: invite.top; left: parent.left; right: parent.right; margins: Theme.gap + 4 }
        model: view.referral.invites
        waiting: view.referral.waiting
        emptyText: Texts.of("referral_nobody")
        emptyPicture: "social_friends"
        delegate: ReferralDialogItem {
            required property var modelData
            width: list.rowWidth
            invited: modelData
            levelThreshold: view.referral.levelThreshold
            leaving: view.referral.leaving === modelData.id
            onAvatarClicked: view.referral.avatarClicked(modelData.id)
            onCollected: view.referral.collectClicked(modelData.id)
        }
    }
    GameButton {
        id: invite
        objectName: "shareCode"
        anchors { bottom: parent.bottom; bottomMargin: 36; horizontalCenter: parent.horizontalCenter }
        width: 720
        text: Texts.of("referral_share_code")
        picture: "share"
        ground: Theme.reward
        onClicked: view.referral.shareClicked()
    }

    SequentialAnimation {
        id: swell
        NumberAnimation { target: count; property: "scale"; to: 1.5; duration: 250 }
        NumberAnimation { target: count; property: "scale"; to: 1; duration: 250; easing.type: Easing.InSine }
    }
}
