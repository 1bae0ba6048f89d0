import QtQuick
import Brisundal.Kit
import Brisundal.Menu
import Brisundal.Pass

/** The way to the next tier, in the season's colours. */
FillBar {
    id: bar

    readonly property color tint: PassSkin.data.progressBarSliderColorFill ?? "#ffeb04"

    border.color: PassSkin.data.progressBarMainSliderColorFill ?? "#ffeb04"
    ground: Ground { high: bar.tint; low: Qt.darker(bar.tint, 1.25); rim: Qt.lighter(bar.tint, 1.4); edge: low }
}
