import QtQuick
import Brisundal.Journey

CollectFeatureView {
    dialog: QtObject {
        property bool open: true
        property bool collected: false
        property bool flying: false
        property string title: "feature_giftGrab_title"
        property string description: "feature_giftGrab_description"
        property string picture: "gift"
    }
}
