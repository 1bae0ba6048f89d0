import QtQuick
import Brisundal.Journey

JourneyView {
    journey: QtObject {
        property int level: 3
        property int gainedLevel: 3
        property bool away: false
        property var rocks: [
            { level: 3, cards: [], feature: "feature_giftGrab_title", picture: "gift" },
            { level: 4, cards: [], feature: "feature_piggy_title", picture: "piggy" },
            { level: 7, cards: [], feature: "feature_quorvoGram_title", picture: "blog" }
        ]
    }
}
