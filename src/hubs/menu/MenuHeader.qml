import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu
import Brisundal.Rewards

/** Over all pages: the player with their level, gems and tickets. */
Item {
    id: header

    property var card: OwnPlayerCard.card
    property alias gems: gems.amount
    property alias tickets: tickets.amount
    readonly property bool hasShop: MenuHub.pages[MenuHub.Shop].toString() !== ""
    property string level: Texts.number(xp.level)
    property real levelProgress: xp.progress
    property string levelText: xp.targetXp ? Texts.digits(xp.currentXp + "/" + xp.targetXp) : ""

    height: 190

    XPBar { id: xp }

    Rectangle { // a shade that lets the background through
        anchors { left: parent.left; right: parent.right; top: parent.top }
        height: parent.height + 60
        gradient: Gradient {
            GradientStop { position: 0; color: Theme.shade }
            GradientStop { position: 0.6; color: "#b00e0a2e" }
            GradientStop { position: 1; color: "#000e0a2e" }
        }
    }
    Portrait {
        id: portrait
        card: header.card
        width: 136
        height: 136
        anchors { left: parent.left; leftMargin: Theme.gap; verticalCenter: parent.verticalCenter }

        LevelBadge {
            level: header.level
            size: 54
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: -14 }
        }
    }
    Item {
        id: bar
        anchors { left: portrait.right; leftMargin: 34; verticalCenter: parent.verticalCenter }
        width: 200
        height: 60
        Plate {
            anchors.fill: parent
            ground: Theme.bar
            radius: 30
            depth: 4
        }
        Rectangle {
            x: parent.LayoutMirroring.enabled ? parent.width - width - 8 : 8
            y: 8
            width: Math.max(height, (parent.width - 16) * header.levelProgress)
            height: parent.height - 20
            radius: height / 2
            gradient: Gradient {
                GradientStop { position: 0; color: Theme.reward.rim }
                GradientStop { position: 0.4; color: Theme.reward.high }
                GradientStop { position: 1; color: Theme.reward.low }
            }
            Behavior on width { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutCubic } }
        }
        GameText {
            anchors { fill: parent; leftMargin: 50; rightMargin: 12; bottomMargin: 4 }
            text: header.levelText
            font.pixelSize: 30
            minimumPixelSize: 20
            wrapMode: Text.NoWrap
            style: Text.Outline
            styleColor: Theme.outline
        }
        Picture {
            name: "experience"
            size: 88
            anchors { horizontalCenter: parent.left; horizontalCenterOffset: 12; verticalCenter: parent.verticalCenter }
            FlightTarget { resource: "exp" }
        }
    }
    Row {
        anchors { right: parent.right; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
        spacing: 12
        HeaderCounter {
            id: tickets
            picture: "ticket"
            resource: "ticket"
            amount: UserResourceManager.ticket.amount - (RewardFlights.underway.ticket || 0)
            enabled: header.hasShop
            onClicked: Routes.open("Menu/Shop/Tournament_Ticket")
        }
        HeaderCounter {
            id: gems
            picture: "gem"
            resource: "gem"
            amount: UserResourceManager.gem.amount - (RewardFlights.underway.gem || 0)
            enabled: header.hasShop
            onClicked: Routes.open("Menu/Shop/gem")
        }
    }
}
