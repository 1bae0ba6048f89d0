import QtQuick
import Brisundal.Kit

/** A picture and a few words on a dark pill: the prizes, the winners. */
RoundedBox {
    property alias picture: picture.name
    property alias prize: prize.name ///< names what the winners get, where not all of them are counted
    property alias text: words.text

    visible: text
    width: words.implicitWidth + 92
    height: 60
    radius: height / 2
    color: Qt.alpha(Theme.outline, 0.8)

    Picture { id: picture; size: 56; anchors { left: parent.left; leftMargin: 6; verticalCenter: parent.verticalCenter } }
    Picture { id: prize; size: 34; anchors { right: picture.right; bottom: picture.bottom; margins: -4 } }
    GameText {
        id: words
        anchors { left: picture.right; leftMargin: 8; verticalCenter: parent.verticalCenter }
        color: Theme.highlight
        font.pixelSize: Theme.small
        fontSizeMode: Text.FixedSize
        wrapMode: Text.NoWrap
    }
}
