import QtQuick
import Brisundal.Menu

Item {
    Repeater {
        model: ["rewards_info", "tournaments_info", "clan_menu_bubble_info"]
        HintBubble {
            required property int index
            required property string modelData
            y: 1300 + 220 * index
            width: parent.width
            text: modelData
            arrowX: 108 + 324 * index
        }
    }
}
