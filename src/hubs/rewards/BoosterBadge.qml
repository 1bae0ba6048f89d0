import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** A score booster in few words: its picture by strength, and "X3". Without a multiplier it isn't there. */
Item {
    id: badge

    property int multiplier: -1
    property bool disabled: false ///< it didn't count
    property int size: 120

    objectName: "booster"
    visible: multiplier >= 0
    width: size
    height: size
    opacity: disabled ? 0.45 : 1

    Picture {
        name: badge.visible ? "booster_" + (badge.multiplier < 3 ? 1 : badge.multiplier < 5 ? 2 : badge.multiplier < 8 ? 3 : 4) : ""
        size: badge.size
    }
    GameText {
        anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.bottom; verticalCenterOffset: -badge.size * 0.2 }
        text: "X" + Texts.digits(badge.multiplier)
        font { pixelSize: badge.size * 0.44; strikeout: badge.disabled }
        fontSizeMode: Text.FixedSize
        wrapMode: Text.NoWrap
        style: Text.Outline
        styleColor: Theme.outline
        Rectangle {
            z: -1
            anchors.centerIn: parent
            width: parent.width + badge.size * 0.16
            height: badge.size * 0.44
            radius: height / 2
            color: Theme.outline
        }
    }
}
