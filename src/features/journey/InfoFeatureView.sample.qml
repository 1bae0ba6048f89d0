import QtQuick
import Brisundal.Journey

InfoFeatureView {
    dialog: DialogShowInfoFeature { open: true }
    feature: ({ title: "feature_tournament1_title", picture: "trophy", banner: "",
        descriptions: ["feature_info_tournament1_description1", "feature_info_tournament1_description2"] })
    banner: Qt.resolvedUrl("../../../assets/content/master/addressables/tournaments/tournament_pack_star_voyage/header.jpg")
}
