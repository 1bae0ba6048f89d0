import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu

/** The home page: the player's card, the running games and the way to a new one. */
Item {
    id: page

    property var card: OwnPlayerCard.card
    property int diceCover: UserData.diceCover
    property var rows: games.rows
    property bool canPlay: Routes.has("Match/New")

    RunningGames {
        id: games
        onRefreshed: list.endRefreshing()
    }
    HeroCard {
        card: page.card
        diceCover: page.diceCover
        anchors { left: parent.left; right: parent.right; top: parent.top; bottom: list.top }
    }
    GamesList {
        id: list
        anchors { left: parent.left; right: parent.right; bottom: play.visible ? play.top : parent.bottom; bottomMargin: Theme.margin }
        rows: page.rows
        emptyText: Texts.of("no_running_games")
        onOpened: (index) => games.open(index)
        onRefresh: games.refresh()
    }
    PlayButton {
        id: play
        objectName: "play"
        visible: page.canPlay
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Theme.margin }
        onClicked: {
            MenuHub.menuItemsAnalytics("OnlineButton")
            Routes.open("Match/New")
        }
    }
    MenuPopup {
        anchors { right: parent.right; rightMargin: Theme.gap; top: parent.top; topMargin: Theme.gap }
    }
    Column {
        anchors { left: parent.left; leftMargin: Theme.gap; top: parent.top; topMargin: Theme.gap }
        spacing: Theme.gap
        MissionCard { }
        GoldenTicketIcon { }
    }
}
