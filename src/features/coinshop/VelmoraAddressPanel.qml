import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** An address, like the label of a parcel. */
Plate {
    id: label

    required property var address

    component Line: GameText {
        width: parent.width
        color: Theme.paper.text
        font.pixelSize: Theme.small
        horizontalAlignment: Text.AlignLeft
        elide: Text.ElideRight
    }

    implicitHeight: 310
    ground: Theme.paper
    radius: Theme.radiusSmall
    depth: 6

    Picture { id: pin; name: "map_pin"; size: 80; y: 20; anchors { left: parent.left; leftMargin: 16 } }
    Column {
        anchors { left: pin.right; leftMargin: 12; right: parent.right; rightMargin: Theme.gap }
        y: 14
        Line { height: 66; text: label.address.name; font.pixelSize: Theme.normal; wrapMode: Text.NoWrap }
        Line { height: 116; text: label.address.address; font.weight: Font.Medium }
        Line { height: 48; text: Texts.of("postal_code") + ": " + Texts.digits(label.address.postalCode); font.pixelSize: Theme.tiny }
        Line { height: 48; text: Texts.of("phone") + ": " + Texts.digits(label.address.phone); font.pixelSize: Theme.tiny }
    }
}
