import QtQuick
import Brisundal.Kit

/** Where a cell shows the currency of the battle pass, if it carries any. Views of this place are 64 x 64 and get this as their `cell`. */
Loader {
    id: mark

    property var rule ///< a RuleController

    active: rule?.carriesCurrency ?? false
    sourceComponent: Slot { place: "Match/CurrencyMark"; given: ({ cell: mark }) }
}
