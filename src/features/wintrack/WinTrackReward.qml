import QtQuick
import Brisundal.Kit
import Brisundal.Rewards

/** What the track's goal pays; a spinner while the next state is on its way. */
Item {
    id: prize

    required property var track
    property int size

    width: size
    height: size

    Loader {
        active: !!prize.track.reward && !prize.track.loading
        sourceComponent: ResourceItem { card: prize.track.reward; size: prize.size; textColor: Theme.highlight }
    }
    Spinner { visible: prize.track.loading; size: prize.size; y: size * 0.2 }
}
