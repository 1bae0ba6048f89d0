import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Piggy

/** Looks in from the left on the result of a match, to catch its gems. */
Item {
    id: corner

    property var result ///< the view of the result, which says when it is `decided`
    property Item origin
    property bool shown: fill.shown
    property int gain: fill.gain
    readonly property bool decided: result?.decided ?? false

    width: 270
    height: 300
    onDecidedChanged: if (decided) fill.fill(origin, pig)

    MiniPiggyResult { id: fill }
    Plate {
        id: plate
        objectName: "resultPiggy"
        x: corner.shown ? -Theme.radius : -width - 10
        visible: x > -width
        width: parent.width + Theme.radius
        height: parent.height
        ground: PiggyLook { id: look }
        Behavior on x { NumberAnimation { duration: 500; easing.type: Easing.InOutCubic } }

        PiggyPicture { id: pig; look: look; size: 220; x: 66 }
        GameText { x: 66; y: 204; width: 220; height: 76; text: Texts.gain(corner.gain); color: Theme.highlight; font.pixelSize: Theme.large }
    }
}
