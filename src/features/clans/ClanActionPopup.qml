import QtQuick
import Brisundal.Clans
import Brisundal.Data
import Brisundal.Kit

/** What can be done with one member, over all else. A tap beside it closes it. */
BackArea {
    id: popup

    property var card: null ///< a PlayerCard; none while it is closed
    property var actions: [] ///< keys of texts
    property var subject ///< for whoever has opened it

    readonly property var looks: ({
        promote: ["crown", Theme.go], demote: ["minus", Theme.neutral], mute: ["sound_off", Theme.neutral], unmute: ["sound_on", Theme.neutral],
        kick: ["close", Theme.stop], challenge_player: ["duel", Theme.go], clan_report: ["warning", Theme.stop], profile_title: ["avatar", Theme.neutral]
    })

    signal chosen(string action)

    function show(card, actions, subject) {
        popup.subject = subject
        popup.actions = ["profile_title"].concat(Array.from(actions))
        popup.card = card
    }

    objectName: "memberActions"
    visible: !!card
    onClicked: card = null
    onBack: card = null

    Rectangle { anchors.fill: parent; color: Theme.shade; opacity: 0.7 }
    Plate {
        anchors.centerIn: parent
        width: column.width + 2 * Theme.margin
        height: column.height + 2 * Theme.margin + depth
        radius: 64
        ground: ClanGround { }
        scale: popup.visible ? 1 : 0.7

        Behavior on scale { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutBack } }

        Column {
            id: column
            x: Theme.margin
            y: Theme.margin
            spacing: Theme.gap

            Loader { active: !!popup.card; anchors.horizontalCenter: parent.horizontalCenter; sourceComponent: UserProfileItem { card: popup.card ?? OwnPlayerCard.card; size: 220 } }
            Repeater {
                model: popup.actions
                GameButton {
                    required property string modelData
                    objectName: modelData
                    width: 620
                    text: Texts.of(modelData)
                    textSize: Theme.normal
                    picture: popup.looks[modelData][0]
                    ground: popup.looks[modelData][1]
                    onClicked: {
                        popup.card = null
                        popup.chosen(modelData)
                    }
                }
            }
        }
    }
}
