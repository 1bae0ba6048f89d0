import QtQuick
import Brisundal.Clans
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Leaderboard

/** A clan: what it says of itself, its members, and what the player can do about it. */
PageFrame {
    id: view

    property var popup: dialog ///< a ClanPopup
    property bool showsScore: ClanTournament.showsScore
    property alias actions: actions
    readonly property var clan: popup.clan

    component Fact: Column {
        property alias label: label.text
        property alias value: value.text
        width: parent.width / (view.showsScore ? 4 : 3)
        GameText { id: label; x: 8; width: parent.width - 16; height: 50; color: Theme.textSoft; font { pixelSize: Theme.tiny; weight: Font.Medium } wrapMode: Text.NoWrap }
        GameText { id: value; x: 8; width: parent.width - 16; height: 64; color: Theme.highlight; wrapMode: Text.NoWrap }
    }
    component Choice: GameButton {
        visible: view.popup.buttons.includes(objectName)
        width: Math.min(720, (1008 - 24 * view.popup.buttons.length) / view.popup.buttons.length)
        horizontalPadding: 20
        textSize: view.popup.buttons.length > 2 ? Theme.small : Theme.normal
    }

    objectName: "clanPopup"
    title: clan.name
    ground: ClanGround { }

    Item {
        id: head
        x: Theme.margin
        width: 984
        height: 420

        Rays { anchors.centerIn: logo; size: 400; opacity: 0.3; turning: false }
        Picture { id: logo; anchors.left: parent.left; name: ClanLogos.getLogo(view.clan.logo); size: 220 }
        GameText { anchors { top: logo.bottom; left: logo.left; right: logo.right } height: 48; text: Texts.digits("#" + view.clan.id); color: Theme.textSoft; font.pixelSize: Theme.tiny }
        GameText {
            anchors { left: logo.right; right: parent.right; leftMargin: 32 }
            height: 256
            text: view.clan.description
            font { pixelSize: 40; weight: Font.Medium }
            wrapMode: Text.Wrap
            elide: Text.ElideRight
        }
        Plate {
            y: 276
            width: parent.width
            height: 138
            ground: Theme.bar
            depth: 0
            radius: 32

            Row {
                y: 12
                width: parent.width
                Fact { label: Texts.of("clan_members"); value: Texts.number(view.clan.memberCount) + " " + Texts.of("from") + " " + Texts.number(view.clan.maxUserCount) }
                Fact { label: Texts.of("clan_type"); value: Texts.of(view.clan.type) }
                Fact { label: Texts.of("clan_level"); value: Texts.number(view.clan.requiredLevel) }
                Fact { visible: view.showsScore; label: Texts.of("clan_score"); value: Texts.number(view.clan.score) }
            }
        }
    }
    RankingView {
        anchors { top: head.bottom; topMargin: 12; bottom: foot.top; bottomMargin: 5 }
        width: parent.width
        list: view.popup.list
        waiting: view.popup.waiting
        emptyPicture: "empty_clan"
        shelfColor: view.ground.edge
        delegate: UserRow {
            onClicked: record.actions.length ? actions.show(record.card, record.actions, record.userId) : view.popup.showProfileAndHideClanPopup(record.userId)
        }
    }
    Item {
        id: foot
        visible: view.popup.buttons.length > 0
        anchors.bottom: parent.bottom
        width: parent.width
        height: visible ? 220 : 0

        Plate { anchors { fill: parent; margins: -40; topMargin: 0; bottomMargin: -140 } ground: Theme.bar; radius: 0 }
        Row {
            anchors.centerIn: parent
            spacing: Theme.gap

            Choice { objectName: "join"; enabled: !view.popup.requested; text: Texts.of("clan_join_button"); ground: Theme.go; onClicked: view.popup.joinClick() }
            Choice { objectName: "requestJoin"; enabled: !view.popup.requested; text: Texts.of("clan_request_button"); picture: "mail"; ground: Theme.go; onClicked: view.popup.joinClick() }
            Choice { objectName: "edit"; text: Texts.of("clan_edit"); picture: "pencil"; onClicked: view.popup.editClick() }
            Choice { objectName: "leaderMessage"; text: Texts.of("clan_leader_message"); picture: "mail"; onClicked: view.popup.leaderMessageClick() }
            Choice { objectName: "leave"; text: Texts.of("clan_leave_button"); ground: Theme.stop; onClicked: view.popup.leaveClick() }
        }
    }
    ClanActionPopup {
        id: actions
        parent: view
        dialog: view.popup
        onChosen: (action) => action === "profile_title" ? view.popup.showProfileAndHideClanPopup(subject) : view.popup.act(action, subject)
    }
}
