import QtQuick
import Brisundal.Kit
import Brisundal.Rewards

/** What a place wins, riding on a cloud. */
Item {
    id: prize

    property int place
    property var card ///< none: the cloud stays empty

    width: 280
    height: 290

    Picture { name: "race_cloud_1"; size: 300; x: -10; y: 50 }
    Loader {
        anchors.horizontalCenter: parent.horizontalCenter
        y: prize.place === 1 ? 0 : 30
        active: !!prize.card
        sourceComponent: ResourceItem { card: prize.card; size: prize.place === 1 ? 190 : 160; textSize: Theme.small; backed: true }
    }
    Picture { name: "medal_" + prize.place; size: 120; y: 70; anchors { left: parent.left; leftMargin: -36 } }
}
