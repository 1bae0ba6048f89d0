import QtQuick
import Brisundal.Rewards

/** The picture of a `RewardCard`, or nothing, which costs nothing. */
Loader {
    id: icon

    property var prize
    property int size

    width: size
    height: size
    active: !!prize
    sourceComponent: ResourceItem {
        card: icon.prize ?? { picture: "", layers: [], remoteKind: -1, copies: 1, label: "", amount: 0 }
        size: icon.size
        labelled: false
    }
}
