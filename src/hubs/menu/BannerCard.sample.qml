import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu

/** A dummy, which the home page's sample puts into its carousel. */
Item {
    id: sample

    property string picture: "trophy"
    property string title: "Winter Cup"

    BannerCard {
        anchors.centerIn: parent
        ground: Theme.special

        Picture { name: "rays"; size: 520; opacity: 0.6; anchors.centerIn: prize }
        Picture { id: prize; name: sample.picture; size: 300; y: 120; anchors.horizontalCenter: parent.horizontalCenter }
        GameText { x: 24; y: 20; width: parent.width - 48; height: 100; text: sample.title; font.pixelSize: Theme.huge }
        GameText { x: 24; y: 450; width: parent.width - 48; height: 80; text: Texts.timer(7325); color: Theme.highlight }
    }
}
