import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The word on a banner's corner: "New", "Hot", "Clan". */
RoundedBox {
    property string key

    visible: key
    width: words.implicitWidth + 44
    height: 52
    radius: 16
    color: Theme.title.low
    border { width: 4; color: Theme.title.rim }

    GameText {
        id: words
        anchors.centerIn: parent
        text: parent.key ? Texts.of(parent.key) : ""
        font.pixelSize: Theme.tiny
        fontSizeMode: Text.FixedSize
        wrapMode: Text.NoWrap
    }
}
