import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Pass

/** Looks in from the right on the result of a match, to catch the season's currency. */
Item {
    id: corner

    property var result ///< the view of the result, which says when it is `decided`
    property Item origin
    property bool shown: holder.shown
    property int gain: holder.gain
    readonly property bool decided: result?.decided ?? false

    width: 250
    height: 280
    onDecidedChanged: if (decided) holder.show(origin, icon)

    BattlePassResultPageHolder { id: holder }
    Plate {
        objectName: "resultPass"
        x: corner.shown ? 0 : corner.width + 10
        visible: x < corner.width
        width: parent.width + Theme.radius
        height: parent.height
        ground: PassGround { }
        Behavior on x { id: move; NumberAnimation { duration: 500; easing.type: move.targetValue ? Easing.InBack : Easing.OutBounce } }

        PassCurrency { id: icon; size: 160; x: 45; y: 22 }
        GameText { x: 20; y: 184; width: 210; height: 76; text: Texts.gain(corner.gain); color: PassSkin.goldenTextColor; font.pixelSize: Theme.large }
    }
}
