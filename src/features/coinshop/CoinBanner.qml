import QtQuick
import Brisundal.Coinshop
import Brisundal.Menu
import Brisundal.Studio

/** The player's coins, on the home page. */
HeaderCounter {
    objectName: "coins"
    visible: banner.active
    enabled: !banner.waiting
    width: 280
    picture: "coin"
    resource: "velmoraCoin"
    held: StudioCoins.holder.amount
    onClicked: banner.onClick()

    VelmoraCoinBanner { id: banner }
}
