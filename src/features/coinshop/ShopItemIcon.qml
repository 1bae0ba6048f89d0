import QtQuick
import Brisundal.Coinshop
import Brisundal.Kit

/** A good in its lit window. One that is locked stands in the dark. */
Plate {
    id: icon

    required property var good
    property bool locked: false

    ground: locked ? Theme.disabled : CoinGrounds.window
    radius: 32
    depth: 0

    GoodPicture { id: remote; address: icon.good.image }
    Picture { visible: picture.status !== Image.Ready; name: "parcel"; size: icon.height * 0.5; opacity: 0.4; anchors.centerIn: parent }
    Image {
        id: picture
        anchors { fill: parent; margins: 10 }
        source: icon.good.picture ?? remote.source // a sample brings its own
        fillMode: Image.PreserveAspectFit
        mipmap: true
        opacity: icon.locked ? 0.35 : 1
    }
    Picture { visible: icon.locked; name: "lock"; size: icon.height * 0.3; anchors { right: parent.right; bottom: parent.bottom; margins: 12 } }
}
