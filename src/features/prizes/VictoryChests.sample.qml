import QtQuick
import Brisundal.Prizes

Item {
    VictoryChests {
        anchors.centerIn: parent
        kinds: [ChestRewardItem { chestId: 2; amount: 3; shown: true }]
    }
}
