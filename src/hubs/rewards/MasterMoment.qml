import QtQuick
import Brisundal.Content
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

/** A new dice master appears, takes its place in its set and brings its stars to the album. */
Item {
    id: moment

    required property var page ///< a NewMasterPage

    signal appeared

    width: 480
    height: 480

    RemotePicture {
        id: portrait
        anchors.fill: parent
        kind: AssetLoader.DiceMaster
        number: moment.page.masterId
        SequentialAnimation on scale {
            ScriptAction { script: moment.appeared() }
            NumberAnimation { from: 0.1; to: 1; duration: 520; easing { type: Easing.OutBack; overshoot: 2.6 } }
        }
    }
    GameText {
        id: name
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.bottom; topMargin: 10 }
        width: 900
        height: 110
        text: moment.page.name
        color: Theme.highlight
        font.pixelSize: Theme.huge
        wrapMode: Text.NoWrap
        style: Text.Outline
        styleColor: Theme.outline
        TextBacking { }
    }
    Plate { // the album
        id: album
        anchors { horizontalCenter: parent.horizontalCenter; top: name.bottom; topMargin: 10 }
        ground: Theme.bar
        width: 760
        height: 120
        radius: 54
        depth: 8
        RemotePicture {
            id: logo
            anchors { left: parent.left; leftMargin: 20; verticalCenter: parent.verticalCenter }
            width: 84
            height: 84
            kind: AssetLoader.AlbumMiniLogo
            number: moment.page.albumId
        }
        GameProgress {
            anchors { left: logo.right; leftMargin: 20; right: parent.right; rightMargin: 24; verticalCenter: parent.verticalCenter }
            ground: Theme.neutral
            value: moment.page.stars
            total: moment.page.totalStars
            text: Texts.outOf(value, total) + "  " + Texts.of("stars_collected_album")
        }
    }
    Plate { // its set
        readonly property int away: -1700
        anchors.horizontalCenter: parent.horizontalCenter
        width: 1000
        height: 500
        visible: y > away
        y: moment.page.setShown ? -10 : away
        Behavior on y { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutCubic } }

        Row {
            id: row
            readonly property real room: Math.min(210, 940 / Math.max(1, moment.page.masters.length))
            anchors.horizontalCenter: parent.horizontalCenter
            y: 30
            Repeater {
                model: moment.page.masters
                RemotePicture {
                    id: master
                    required property var modelData
                    readonly property bool joins: modelData.isNew && moment.page.joined
                    width: row.room
                    height: row.room
                    kind: AssetLoader.DiceMaster
                    number: modelData.id
                    opacity: modelData.owned || joins ? 1 : 0.3
                    SequentialAnimation on scale {
                        running: master.joins
                        loops: 5
                        NumberAnimation { to: 1.3; duration: 300; easing.type: Easing.OutQuad }
                        NumberAnimation { to: 1; duration: 300; easing.type: Easing.InQuad }
                    }
                }
            }
        }
        ResourceItem { // for the whole set
            visible: !!moment.page.setReward
            card: moment.page.setReward || { picture: "", layers: [], remoteKind: -1, amount: 0, label: "", copies: 1 }
            size: 130
            textSize: Theme.normal
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 30 }
        }
    }
}
