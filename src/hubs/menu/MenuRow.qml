import QtQuick
import Brisundal.Kit
import Brisundal.Menu

/** A row of ☰. */
PopupRow {
    property string address ///< of the place that it opens; or take `onClicked`

    onClicked: {
        MenuHub.optionsOpen = false
        Routes.open(address)
    }
}
