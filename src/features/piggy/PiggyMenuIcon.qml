import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu
import Brisundal.Piggy

/** The piggy on the home page, and how much is in it. */
RailIcon {
    objectName: "piggy"

    property alias piggy: look.piggy

    visible: piggy.onOffer
    ground: PiggyLook { id: look }
    source: look.picture
    caption: Texts.number(piggy.gems)
    count: piggy.full ? 1 : 0
    stirs: piggy.full
    onClicked: Routes.open("Menu/Piggy")
    FlightTarget { resource: "piggy" }
}
