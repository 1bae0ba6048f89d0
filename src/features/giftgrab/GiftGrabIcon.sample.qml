import QtQuick
import Brisundal.Giftgrab

Item {
    Row {
        anchors.centerIn: parent
        GiftGrabIcon { }
        GiftGrabIcon { endTime: new Date(Date.now() + 5.5e6) }
        GiftGrabIcon { requiredLevel: 3 }
    }
}
