import QtQuick
import Brisundal.Data
import Brisundal.Journey
import Brisundal.Kit
import Brisundal.Content
import Brisundal.Tournaments

/** What a tournament on the journey is about. */
DialogFrame {
    id: view
    objectName: "featureInfoDialog"

    property var feature: dialog ///< a DialogShowInfoFeature
    property url banner: pack.files.header ?? pack.files.banner ?? ""

    title: Texts.of(feature.title)
    closeButton: true
    ground: SeaGround { }

    Item {
        width: parent.width
        height: 476
        ContentItem { id: pack; key: view.feature.banner }
        Picture { name: view.feature.picture; size: 360; anchors.centerIn: parent }
        FramedArt { visible: view.banner.toString(); anchors.fill: parent; source: view.banner; ground: view.ground }
    }
    Repeater {
        model: view.feature.descriptions
        GameText {
            required property int index
            required property string modelData
            visible: text
            width: parent.width
            text: Texts.of(modelData)
            fontSizeMode: Text.FixedSize
            color: index ? Theme.highlight : Theme.text
        }
    }
}
