import QtQuick
import Brisundal.Data
import Brisundal.Deckgrid
import Brisundal.Kit

/** After a zero it rises over the dice: a second chance, its price beside the player's gems, and the way out. */
Item {
    id: view

    required property var match
    property var dialog: ReviveDialog
    property int gems: UserResourceManager.gem.amount

    readonly property bool open: dialog.open
    readonly property bool active: panel.visible
    readonly property bool revives: dialog.revivesLeft > 0

    onOpenChanged: Sound.play(open ? "SwishIn" : "SwishOut")

    Item {
        id: panel
        objectName: "revive panel"
        property real risen: view.open ? 1 : 0
        visible: risen > 0
        enabled: view.open
        x: 16
        y: (1 - risen) * (view.height + 100)
        width: parent.width - 32
        height: parent.height - 24
        Behavior on risen { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutCubic } }

        MouseArea { anchors.fill: parent }
        Plate { anchors.fill: parent; ground: Theme.dialog; radius: 56 }
        Ribbon { anchors.horizontalCenter: parent.horizontalCenter; y: -44; text: Texts.of("revive_dialog_title") }
        Row {
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 96; bottom: buttons.top; bottomMargin: 20 }
            spacing: Theme.gap
            Picture { name: view.revives ? "card_revive" : "card_torn"; size: 200; anchors.verticalCenter: parent.verticalCenter }
            GameText {
                width: gemsButton.visible ? 440 : 700
                height: parent.height
                text: view.revives ? Texts.of("revive_dialog_info", view.dialog.revivesLeft) : Texts.of("revive_dialog_none")
            }
            GameButton {
                id: gemsButton
                objectName: "gems"
                visible: view.revives
                anchors.verticalCenter: parent.verticalCenter
                width: 290
                horizontalPadding: 20
                ground: Theme.bar
                picture: "gem"
                text: Texts.number(view.gems)
                textSize: Theme.normal
                onClicked: view.dialog.onClickGems()
            }
        }
        Row {
            id: buttons
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 }
            spacing: Theme.gap
            GameButton { objectName: "end game"; weighty: view.revives; width: 380; ground: Theme.stop; text: Texts.of("revive_dialog_exit"); onClicked: view.dialog.onClickExit() }
            PriceButton {
                objectName: "revive"
                visible: view.revives
                width: 556
                text: Texts.of("continue") + (free ? " (" + Texts.of("free") + ")" : "")
                price: view.dialog.reviveCost
                affordable: view.gems >= price
                onClicked: view.dialog.onClickContinue()
            }
        }
        TapGuard { held: panel.risen < 1 } // who taps on for the next roll buys nothing, and ends nothing
    }
}
