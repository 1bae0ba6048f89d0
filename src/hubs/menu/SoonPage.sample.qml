import QtQuick
import Brisundal.Menu

SoonPage {
    readonly property var variants: ["events", "clan", "shop"]
    property string variant

    name: variant
}
