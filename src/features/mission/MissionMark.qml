import QtQuick
import Brisundal.Kit
import Brisundal.Rewards

/** A milestone on the slider: a wheel, or a gift that tells what is in it. */
Tappable {
    id: mark

    property var shown ///< wheel, card, collected
    property bool telling

    function cheer() { jump.restart() }

    width: Theme.touch
    height: Theme.touch

    Picture { id: look; anchors.centerIn: parent; name: mark.shown.wheel ? "wheel" : "gift"; size: 112 }
    Picture { visible: mark.shown.collected; name: "check"; size: 64; y: 70; anchors { left: parent.left; leftMargin: 70 } }
    NumberAnimation { id: jump; target: look; property: "scale"; from: 2; to: 1; duration: 900; easing.type: Easing.OutBounce }
    Plate {
        objectName: "giftBubble"
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.top }
        width: 180
        height: 200
        radius: Theme.radiusSmall
        ground: Theme.dialog
        visible: mark.telling
        scale: visible ? 1 : 0.7
        Behavior on scale { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutBack } }
        ResourceItem { anchors.centerIn: parent; card: mark.shown.card; size: 110; amountPrefix: "+" }
    }
}
