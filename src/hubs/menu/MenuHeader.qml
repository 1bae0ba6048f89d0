import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu

/** Over all pages: the player with their level, gems and tickets. */
Item {
    id: header

    property var card: OwnPlayerCard.card
    property alias gems: gems.held
    property alias tickets: tickets.held
    property bool hasShop: MenuHub.pages[MenuHub.Shop].toString() !== ""
    property string level: Texts.number(xp.level)
    property alias beside: beside.data

    height: 190

    XPBar { id: xp }

    Rectangle { // a shade that lets the background through, and lies on nothing of the pages
        anchors.fill: parent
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

        Picture {
            visible: name
            name: ClanLogos.getLogo(header.card.clanLogo ?? -1)
            size: 52
            anchors { left: parent.left; top: parent.top; margins: -12 }
        }
        LevelBadge {
            level: header.level
            size: 54
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: -14 }
        }
    }
    Tappable {
        objectName: "avatar"
        enabled: MenuHub.isOffered(MenuHub.Avatar)
        anchors { fill: portrait; margins: -8 }
        onPressed: Sound.play("Click")
        onClicked: MenuHub.press(MenuHub.Avatar)
    }
    Slot {
        id: beside
        place: "Menu/Header"
        anchors { left: portrait.right; leftMargin: 34; verticalCenter: parent.verticalCenter }
    }
    Row {
        anchors { right: parent.right; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
        spacing: 12
        HeaderCounter {
            id: tickets
            picture: "ticket"
            resource: "ticket"
            objectName: "moreTickets"
            held: UserResourceManager.ticket.amount
            enabled: header.hasShop
            onClicked: Routes.open("Menu/Shop/Tournament_Ticket")
        }
        HeaderCounter {
            id: gems
            picture: "gem"
            resource: "gem"
            objectName: "moreGems"
            held: UserResourceManager.gem.amount
            enabled: header.hasShop
            onClicked: Routes.open("Menu/Shop/gem")
        }
    }
}
