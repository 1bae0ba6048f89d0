import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Content
import Brisundal.Profile

/** The player on a card of their own, and below it their statistics or their collection. */
PageFrame {
    id: view

    readonly property var info: dialog.info
    readonly property bool known: info.id !== undefined
    readonly property bool mine: info.mine ?? false

    objectName: "profile"
    title: Texts.of("profile_title")

    Plate {
        id: head
        x: Theme.margin
        y: Theme.gap
        width: 984
        height: 540
        ground: Theme.neutral

        Item { // light from behind the portrait, as far as the card goes
            anchors { fill: parent; margins: 4; bottomMargin: Theme.depth + 4 }
            clip: true
            Rays { x: portrait.x + (portrait.width - size) / 2; y: portrait.y + (portrait.height - size) / 2; size: 1100; turning: false }
        }
        UserProfileItem {
            id: portrait
            y: 48
            anchors { left: parent.left; leftMargin: 56 }
            size: 270
            named: false
            card: view.info.card ?? { name: "-", level: "", layers: [], picture: "avatar", clanLogo: -1, premium: false, me: false }
        }
        Tappable {
            anchors.fill: portrait
            enabled: view.mine
            onPressed: Sound.play("Click")
            onClicked: view.dialog.onClickedAvatar()
        }
        Column {
            y: 36
            anchors { left: portrait.right; right: corner.left; leftMargin: Theme.margin; rightMargin: 12 }
            component Line: GameText {
                width: parent.width
                height: 60
                horizontalAlignment: Text.AlignLeft
                font.pixelSize: Theme.small
                wrapMode: Text.NoWrap
            }
            Line {
                objectName: "name"
                height: 130
                text: portrait.shown.name
                color: portrait.shown.premium ? Theme.premium : Theme.text
                font.pixelSize: 64
                wrapMode: Text.WordWrap
                maximumLineCount: 2
                elide: Text.ElideRight
            }
            Line { text: view.known ? Texts.digits("#" + view.info.id) : "-" }
            Line { text: Texts.of("playing_for"); font { pixelSize: Theme.tiny; weight: Font.Medium } height: 48 }
            Line { text: view.info.age ?? "-" }
        }
        Item {
            id: corner
            anchors { right: parent.right; rightMargin: Theme.gap }
            y: Theme.gap
            width: Theme.touch
            IconButton {
                objectName: "rename"
                visible: view.mine
                picture: "pencil"
                ground: Theme.panel
                onClicked: view.dialog.onClickedChangeName()
            }
            RemotePicture {
                visible: view.known
                y: view.mine ? 166 : 90
                width: parent.width
                height: width
                kind: AssetLoader.CoverIcon
                number: view.mine ? Math.max(1, UserData.diceCover) : view.info.diceCover ?? 1
            }
        }

        GameButton {
            id: dress
            objectName: "customize"
            visible: view.mine
            y: 358
            anchors { left: parent.left; leftMargin: 32 }
            width: 330
            text: Texts.of("customize_avatar")
            textSize: Theme.normal
            ground: Theme.reward
            onClicked: view.dialog.onClickedAvatarCustomize()
        }
        GameProgress {
            visible: view.mine
            anchors { left: dress.right; leftMargin: 64; right: prize.left; rightMargin: 16; verticalCenter: dress.verticalCenter }
            picture: "experience"
            ground: Theme.special
            value: view.info.levelExp ? view.info.exp : 1
            total: view.info.levelExp || 1
            text: view.info.levelExp ? Texts.outOf(value, total) : "" // the last level may have no end
        }
        Column { // for the next level
            id: prize
            visible: view.mine && view.info.levelReward > 0
            anchors { right: parent.right; rightMargin: Theme.gap; verticalCenter: dress.verticalCenter }
            Picture { name: "gem"; size: 80; anchors.horizontalCenter: parent.horizontalCenter }
            GameText { width: 130; height: 56; text: Texts.gain(view.info.levelReward ?? 0); font.pixelSize: Theme.small }
        }
        Row {
            visible: view.known && !view.mine
            y: 358
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 20

            GameButton {
                objectName: "befriend"
                width: 370
                horizontalPadding: Theme.gap
                text: Texts.of(view.dialog.isFriend ? "unfavorite" : "favorite")
                textSize: Theme.normal
                picture: view.dialog.isFriend ? "heart_broken" : "heart"
                ground: Theme.panel
                onClicked: view.dialog.onBtnFavorite()
            }
            IconButton { objectName: "chat"; picture: "chat"; ground: Theme.panel; onClicked: view.dialog.onClickedChat() }
            GameButton {
                objectName: "challenge"
                width: 370
                horizontalPadding: Theme.gap
                text: Texts.of("challenge_player")
                textSize: Theme.normal
                picture: "duel"
                ground: Theme.go
                onClicked: view.dialog.onChallengeBtnClicked()
            }
        }
    }
    Slot {
        id: clan
        place: "Profile/Clan"
        given: ({ profile: view })
        anchors { top: head.bottom; topMargin: shown ? Theme.gap : 0; horizontalCenter: parent.horizontalCenter }
    }
    Tabs {
        id: tabs
        anchors { top: clan.bottom; topMargin: 32; horizontalCenter: parent.horizontalCenter }
        model: [{ text: Texts.of("collectables"), picture: "album", name: "collectionTab" },
            { text: Texts.of("statistics"), picture: "trophy", name: "statisticsTab" }]
        current: view.dialog.tab
        onChosen: (index) => view.dialog.onTabSelected(index)
    }
    IconButton {
        objectName: "profileSettings"
        parent: view
        visible: view.mine
        y: Theme.gap
        anchors { right: parent.right; rightMargin: Theme.gap }
        picture: "settings"
        onClicked: Routes.open("Settings/Options")
    }

    Item {
        anchors { top: tabs.bottom; topMargin: 12; bottom: parent.bottom }
        width: parent.width

        ProfileStats {
            anchors.fill: parent
            visible: view.dialog.tab === DialogProfile.Statistics
            stats: view.dialog.stats
        }
        Flickable {
            anchors.fill: parent
            visible: view.dialog.tab === DialogProfile.Collection
            contentHeight: shelves.height + 2 * Theme.gap
            clip: true

            Column {
                id: shelves
                x: Theme.margin
                y: Theme.gap
                spacing: 32
                Repeater {
                    model: [["dices", "cover_3", Theme.title], ["masters", "chest_master", Theme.special], ["albums", "cards", Theme.neutral]]
                    Tappable {
                        id: shelf

                        required property int index
                        required property var modelData
                        readonly property var counts: view.dialog.collection

                        objectName: "shelf" + index
                        width: 984
                        height: 270
                        onPressed: Sound.play("Click")
                        onClicked: view.dialog.onClickedCollectableItems(index)
                        background: Plate { ground: shelf.modelData[2]; sunk: shelf.down ? 1 : 0 }
                        Rays { size: 264; turning: false; anchors.centerIn: sign }
                        Picture { id: sign; y: 24; anchors { left: parent.left; leftMargin: 32 } name: shelf.modelData[1]; size: 210 }
                        GameText {
                            y: 30
                            anchors { left: sign.right; right: parent.right; margins: Theme.margin }
                            height: 100
                            text: Texts.of(shelf.modelData[0])
                            font.pixelSize: Theme.large
                        }
                        GameProgress {
                            y: 146
                            anchors { left: sign.right; right: parent.right; margins: Theme.margin }
                            value: shelf.counts.owned?.[shelf.index] ?? 0
                            total: shelf.counts.total?.[shelf.index] ?? 0
                            text: shelf.counts.owned ? Texts.outOf(value, total) : "- / -"
                        }
                    }
                }
            }
        }
        WaitingIndicator { visible: view.dialog.waiting }
    }
}
