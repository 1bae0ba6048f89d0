import QtQuick
import Brisundal.Shop

Item {
    VictoryChests {
        anchors.centerIn: parent
        kinds: [ChestRewardItem { chestId: 2; amount: 3; shown: true }]
    }
}
