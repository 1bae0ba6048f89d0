import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu

/**
 * The home page: places that features fill (see menu_slots.h), around the player and the way to a game.
 *
 * With all of them full it needs 1534 units, which a phone of 16:9 has. Whatever is left over goes to the stage: the banners,
 * the avatar in their place, or both.
 */
Item {
    id: page

    // A sample puts its dummies here
    property var card: OwnPlayerCard.card
    property int diceCover: UserData.diceCover
    property bool canPlay: MenuHub.isOffered(MenuHub.Play)
    property bool canBegin: MenuHub.isOffered(MenuHub.NewGame)
    property alias rows: games.rows
    property alias banners: banners.banners
    property alias wallet: wallet.data
    property alias progress: progress.data
    property alias leftRail: leftRail.data
    property alias rightRail: rightRail.data
    property alias goals: goals.data
    property alias beforePlay: beforePlay.data
    property alias afterPlay: afterPlay.data
    property alias options: options.rows

    readonly property real air: 16 + Math.max(0, Math.min(12, (height - 1534) / 30)) ///< between the rows

    Slot {
        id: wallet
        place: "Home/Wallet"
        anchors { left: parent.left; leftMargin: Theme.gap; verticalCenter: options.verticalCenter }
    }
    Slot {
        id: progress
        place: "Home/Progress"
        anchors { right: options.left; rightMargin: 20; verticalCenter: options.verticalCenter }
    }

    Item {
        id: stage

        readonly property bool holdsBoth: height >= banners.height + 330

        anchors {
            horizontalCenter: parent.horizontalCenter
            top: wallet.shown || progress.shown ? options.bottom : options.top
            topMargin: page.air
            bottom: goals.shown ? goals.top : games.top
            bottomMargin: page.air
        }
        width: banners.width

        HeroCard {
            visible: !banners.count || stage.holdsBoth
            card: page.card
            diceCover: page.diceCover
            width: parent.width
            height: parent.height - (banners.count ? banners.height + page.air : 0)
        }
        BannerStage {
            id: banners
            visible: count
            y: (parent.height - height) / (stage.holdsBoth ? 1 : 2)
        }
    }
    Slot {
        id: leftRail
        place: "Home/LeftRail"
        anchors { left: parent.left; leftMargin: 14; top: options.bottom; topMargin: page.air }
        columns: 1
        spacing: Math.min(36, (stage.y + stage.height - y - 4 * 150) / 3)
    }
    Slot {
        id: rightRail
        place: "Home/RightRail"
        anchors { right: parent.right; rightMargin: 14; top: leftRail.top }
        columns: 1
        spacing: leftRail.spacing
    }
    Slot {
        id: goals
        place: "Home/Goals"
        anchors { horizontalCenter: parent.horizontalCenter; bottom: games.top; bottomMargin: page.air + 4 }
    }

    NewGameCard {
        id: newGame
        objectName: "newGame"
        visible: page.canBegin
        anchors { left: parent.left; leftMargin: Theme.gap; top: games.top }
        onClicked: MenuHub.press(MenuHub.NewGame)
    }
    GamesList {
        id: games
        anchors { left: newGame.visible ? newGame.right : parent.left; leftMargin: 12; right: parent.right }
        anchors { bottom: play.top; bottomMargin: page.air + 2 }
    }

    PlayButton {
        id: play
        objectName: "play"
        visible: page.canPlay
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: page.air + 18 }
        onClicked: MenuHub.press(MenuHub.Play)
    }
    Slot {
        id: beforePlay
        place: "Home/BeforePlay"
        anchors { left: parent.left; leftMargin: Theme.gap; verticalCenter: play.verticalCenter }
    }
    Slot {
        id: afterPlay
        place: "Home/AfterPlay"
        anchors { right: parent.right; rightMargin: Theme.gap; verticalCenter: play.verticalCenter }
    }

    PopupMenu {
        id: options
        button: "options"
        place: "Home/Options"
        open: MenuHub.optionsOpen
        onAsked: (open) => MenuHub.optionsOpen = open
        anchors { right: parent.right; rightMargin: Theme.gap; top: parent.top; topMargin: 8 }
    }
}
