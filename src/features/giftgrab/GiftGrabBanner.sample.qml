import QtQuick
import Brisundal.Giftgrab

Item {
    Column {
        anchors.centerIn: parent
        GiftGrabBanner { requiredLevel: 0 }
        GiftGrabBanner { requiredLevel: 0; freeAt: new Date(Date.now() + 5.5e6) }
        GiftGrabBanner { requiredLevel: 3 }
    }
}
