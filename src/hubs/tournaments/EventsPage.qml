import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Tournaments

/** The Events tab: the tournaments in which the best game counts, or those in which all do. */
Item {
    objectName: "eventsPage"

    property alias rows: list.model
    property alias row: list.delegate

    Tabs {
        id: types
        y: Theme.gap + 12
        anchors.horizontalCenter: parent.horizontalCenter
        model: [
            { name: "maxScore", text: Texts.of("tournament_ranking_type_MaxScore"), picture: "star" },
            { name: "sumScore", text: Texts.of("tournament_ranking_type_SumScore"), picture: "plus", badge: TournamentsPageController.sumsAreNew ? 1 : 0 }
        ]
        current: TournamentsPageController.rankingType
        onChosen: (index) => TournamentsPageController.setRankingType(index)
    }
    ScrollList {
        id: list
        anchors { fill: parent; topMargin: types.y + types.height + 12 }
        topMargin: 32
        bottomMargin: Theme.margin
        leftMargin: 40
        rightMargin: 40
        spacing: 44
        emptyText: Texts.of("no_tournament_now")
        emptyPicture: "empty_events"
        model: TournamentsPageController.tournaments
        delegate: TournamentRow {
            required property int modelData
            width: list.rowWidth
            tournamentId: modelData
        }
        footer: Slot { // rows of 1000 that are always there: 30 golden nights
            place: "Events/Fixed"
            columns: 1
            topPadding: list.spacing
        }
    }
}
