import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu
import Brisundal.Goldennights

/** The tables of an open golden night, below what the player can pay with. */
PageFrame {
    id: view
    objectName: "goldenNightsTables"

    title: Texts.of("golden_nights")
    infoButton: true
    ground: NightGround { }
    backdrop: NightSky { stars: 40 }
    showSound: "LoadingIn"
    hideSound: "LoadingOut"
    onInfo: dialog.onClickInfo()

    Item {
        anchors.fill: parent
        opacity: 1 - cover.opacity
        visible: opacity > 0

        Row {
            id: wallet
            anchors.horizontalCenter: parent.horizontalCenter
            y: 8
            spacing: Theme.margin
            HeaderCounter {
                objectName: "tickets"
                width: 380
                picture: "ticket_duel"
                held: view.dialog.tickets
                onClicked: view.dialog.onClickTickets()
            }
            HeaderCounter {
                width: 380
                picture: "gem"
                held: UserResourceManager.gem.amount
                onClicked: Routes.open("Shop/Open/gem")
            }
        }
        ScrollList {
            id: list
            anchors { fill: parent; topMargin: wallet.y + wallet.height + Theme.gap }
            leftMargin: 40
            rightMargin: 40
            bottomMargin: Theme.margin
            spacing: 40
            emptyText: Texts.of("golden_nights_no_tables")
            emptyPicture: "golden_nights_asleep"
            model: view.dialog.tables
            delegate: GoldenNightsTable {
                required property var modelData
                required property int index
                width: list.rowWidth
                table: modelData
                onChosen: view.dialog.onClick(index)
            }
        }
    }
    Column {
        id: cover
        anchors { centerIn: parent; verticalCenterOffset: -120 }
        spacing: Theme.margin
        opacity: view.dialog.covered ? 1 : 0
        visible: opacity > 0
        Behavior on opacity { NumberAnimation { duration: Theme.quick } }

        Picture { name: "golden_nights"; size: 640 }
        Spinner { size: 120; anchors.horizontalCenter: parent.horizontalCenter }
    }
}
