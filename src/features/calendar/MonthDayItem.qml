import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** A gift on the month's track: wrapped and with its day, opened, or missed. */
Tappable {
    id: gift

    property int day
    property bool opened
    property bool missed
    property real lifted: opened ? 1 : 0

    width: Theme.touch
    height: 250
    scale: down ? 0.92 : 1
    onPressed: Sound.play("Click")
    Behavior on lifted { NumberAnimation { duration: 600; easing.type: Easing.OutBack } }

    Picture { name: "gift_body"; size: gift.width; opacity: gift.missed ? 0.4 : 1 }
    Picture { name: "gift_head"; size: gift.width; opacity: gift.missed ? 0.4 : 1; y: -26 * gift.lifted; rotation: 18 * gift.lifted }
    Picture { visible: name; x: 40; y: 186; name: gift.opened ? "check" : gift.missed ? "close" : ""; size: 64 }
    GameText { visible: !gift.opened && !gift.missed; y: 186; width: gift.width; height: 64; text: Texts.number(gift.day); color: Theme.highlight }
}
