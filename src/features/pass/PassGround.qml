import QtQuick
import Brisundal.Kit
import Brisundal.Pass

/** A surface in the season's colour. */
Ground {
    readonly property color base: PassSkin.data.mainDialogBGColor ?? "#33186e"

    high: Qt.lighter(base, 1.9)
    low: Qt.lighter(base, 1.45)
    rim: PassSkin.goldenTextColor
    edge: base
}
