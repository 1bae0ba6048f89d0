import QtQuick
import Brisundal.Kit
import Brisundal.Content

/** With nothing from live-ops, it shows what it was declared with. */
Item {
    LiveopsObjectHolder {
        anchors.centerIn: parent
        width: 600
        height: 600
        Picture { name: "trophy"; size: 600 }
    }
}
