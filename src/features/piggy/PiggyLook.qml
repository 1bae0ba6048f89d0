import QtQuick
import Brisundal.Kit
import Brisundal.Piggy

/** The colours of the piggy's surfaces and the picture for how full it is: those of its skin, or else the game's own. */
Ground {
    property var piggy: PiggyService
    readonly property string name: piggy.full ? "piggy_full" : piggy.gems >= piggy.minValue ? "piggy_half" : "piggy_empty"
    readonly property url picture: piggy.skin[name] ?? `qrc:/assets/pictures/${name}.svg`

    high: piggy.skin.colors?.high ?? "#129aa8"
    low: piggy.skin.colors?.low ?? "#0d6684"
    rim: piggy.skin.colors?.rim ?? "#a6f4f0"
    edge: piggy.skin.colors?.edge ?? "#083a55"
}
