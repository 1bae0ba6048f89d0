import QtQuick
import Brisundal.Kit
import Brisundal.Pass

/** The season's currency. */
Picture {
    source: PassSkin.currencyIcon
}
