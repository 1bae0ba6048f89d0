import QtQuick
import Brisundal.Kit
import Brisundal.Menu

/** The button ☰, and the rows that features have put behind it. */
PopupMenu {
    button: "options"
    place: "Home/Options"
    open: MenuHub.optionsOpen
    onAsked: (open) => MenuHub.optionsOpen = open
}
