import QtQuick
import Brisundal.Journey

CollectFeatureView {
    dialog: QtObject {
        property bool open: true
        property bool collected: false
        property bool flying: false
        property string ribbon: "journey_up_next"
        property string title: "feature_newUserTournamentBronze_title"
        property string description: "feature_newUserTournamentBronze_description"
        property string picture: "cup_3"
    }
}
