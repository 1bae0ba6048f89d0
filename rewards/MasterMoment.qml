import QtQuick
import Brisundal.Content
import Brisundal.Data
import Brisundal.Kit

/** A new dice master appears, takes its place in its set, and brings its stars to the album. */
Item {
    id: moment

    required property var page ///< a NewMasterPage

    width: 480
    height: 480

    RemotePicture {
        id: portrait
        anchors.fill: parent
        kind: AssetLoader.DiceMaster
        number: moment.page.masterId
        NumberAnimation on scale { from: 0.1; to: 1; duration: 520; easing { type: Easing.OutBack; overshoot: 2.6 } }
    }
    GameText {
        id: name
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.bottom; topMargin: Theme.gap }
        width: 900
        text: moment.page.name
        font.pixelSize: Theme.huge
        wrapMode: Text.NoWrap
        style: Text.Outline
        styleColor: Theme.outline
    }
    Plate { // the stars in the album
        anchors { horizontalCenter: parent.horizontalCenter; top: name.bottom; topMargin: Theme.gap }
        ground: Theme.bar
        width: 700
        height: 110
        radius: 50
        RemotePicture {
            id: album
            x: 16
            y: 8
            width: 86
            height: 86
            kind: AssetLoader.AlbumMiniLogo
            number: moment.page.albumId
        }
        Convertor {
            id: stars
            max: moment.page.totalStars
            current: moment.page.stars
        }
        GameText {
            anchors { left: album.right; right: parent.right; margins: Theme.gap }
            height: parent.height - parent.depth
            text: Texts.digits(moment.page.stars + " / " + moment.page.totalStars) + " " + Texts.of("stars_collected_album")
            font.pixelSize: Theme.normal
        }
    }
    Plate { // the set
        anchors.horizontalCenter: parent.horizontalCenter
        width: 980
        height: 420
        y: moment.page.setShown ? 30 : -1600
        Behavior on y { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutCubic } }
        Row {
            anchors.centerIn: parent
            spacing: Theme.gap
            Repeater {
                model: moment.page.masters
                RemotePicture {
                    required property var modelData
                    width: 150
                    height: 150
                    kind: AssetLoader.DiceMaster
                    number: modelData.id
                    opacity: modelData.owned || (modelData.isNew && moment.page.joined) ? 1 : 0.3
                }
            }
        }
    }
}
