import QtQuick
import Brisundal.Data
import Brisundal.External

Item {
    ExternalIcon { anchors.centerIn: parent; visible: true; itemKey: ""; picture: "globe"; caption: Texts.of("golden_nights") }
}
