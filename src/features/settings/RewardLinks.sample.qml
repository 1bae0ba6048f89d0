import QtQuick
import Brisundal.Settings

Item {
    RewardLinks {
        anchors.centerIn: parent
        links: [{ text: "social_pictures", picture: "heart", gems: 10 }, { text: "social_group", picture: "friends", gems: 10 }]
    }
}
