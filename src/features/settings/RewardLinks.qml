import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Settings

/** On the rewards page: the links whose gems are still to be had. */
Column {
    id: column

    property var links: SocialLinks.links

    visible: links.some((link) => link.gems > 0)
    topPadding: Theme.gap
    spacing: 56

    Repeater {
        model: column.links
        SocialButton {
            required property int index
            required property var modelData
            objectName: modelData.text
            visible: gems > 0
            width: 860
            text: Texts.of(modelData.text)
            picture: modelData.picture
            gems: modelData.gems
            onClicked: SocialLinks.open(index)
        }
    }
}
