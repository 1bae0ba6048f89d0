import QtQuick
import Brisundal.Ads
import Brisundal.Clans
import Brisundal.Data
import Brisundal.Kit

/** For a player without a clan: those to join, and the form to found one. */
Item {
    id: panel

    required property var browse ///< a ClanBrowse
    property int tab: 0
    readonly property bool waiting: browse.waiting

    ClanTournamentButton { id: tournament; x: Theme.margin; width: 984 }
    Tabs {
        id: tabs
        anchors { top: tournament.bottom; topMargin: Theme.gap; horizontalCenter: parent.horizontalCenter }
        model: [{ text: Texts.of("clan_find"), picture: "search", name: "findTab" }, { text: Texts.of("clan_found"), picture: "clan", name: "foundTab" }]
        current: panel.tab
        onChosen: (index) => { if (index === 0 || Clans.checkLinkedToAccount()) panel.tab = index } // linking starts the game anew, and the form with it
    }
    Item {
        visible: panel.tab === 0
        anchors { top: tabs.bottom; topMargin: Theme.gap; bottom: parent.bottom }
        width: parent.width

        GameField {
            id: phrase
            objectName: "phrase"
            anchors { left: parent.left; right: search.left; leftMargin: Theme.margin; rightMargin: Theme.gap }
            placeholderText: Texts.of("clan_search_hint")
            maximumLength: 40
            onAccepted: search.clicked()
        }
        IconButton {
            id: search
            objectName: "searchClans"
            anchors { right: parent.right; rightMargin: Theme.margin }
            picture: "search"
            onClicked: {
                Qt.inputMethod.commit()
                phrase.focus = false
                list.positionViewAtBeginning()
                panel.browse.searchClick(phrase.text)
            }
        }
        ScrollList {
            id: list
            objectName: "clans"
            anchors { fill: parent; topMargin: phrase.height + 16; leftMargin: 28; rightMargin: 28 }
            model: panel.browse.rows
            waiting: panel.waiting
            emptyPicture: "empty_clan"
            emptyText: Texts.of("clan_none_found")
            delegate: ClanRow {
                required property int index
                required property var modelData
                width: list.rowWidth
                record: modelData
                onClicked: panel.browse.onClickRow(index)
            }
            footer: Item {
                width: list.rowWidth
                height: ad.height + Theme.gap
                BannerAd { id: ad; y: Theme.gap; width: parent.width; placement: Ads.BannerAdTournamentClan }
            }
        }
    }
    ClanForm {
        visible: panel.tab === 1
        anchors { top: tabs.bottom; topMargin: 12; bottom: parent.bottom }
        width: parent.width
    }
}
