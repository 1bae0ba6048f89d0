import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Content
import Brisundal.Collection

ShowcasePager {
    id: view

    objectName: "masterPager"
    model: dialog.masters
    delegate: Item {
        id: page

        required property var modelData
        property bool speaks: false

        width: ListView.view.width
        height: ListView.view.height
        onSpeaksChanged: Sound.play(speaks ? "SwishIn" : "SwishOut")

        TapHandler { enabled: page.speaks; onTapped: page.speaks = false }
        Rays { anchors.centerIn: face; visible: page.modelData.unlocked; size: 1000; turning: false }
        RemotePicture {
            id: face
            y: 300
            anchors.horizontalCenter: parent.horizontalCenter
            width: 640
            height: 640
            kind: AssetLoader.DiceMaster
            number: page.modelData.id
            opacity: page.modelData.unlocked ? 1 : 0.25
        }
        MouseArea {
            objectName: "masterFace"
            anchors.fill: face
            enabled: page.modelData.unlocked
            onClicked: page.speaks = !page.speaks
        }
        Picture { anchors.centerIn: face; visible: !page.modelData.unlocked; name: "lock"; size: 220 }
        Plate {
            id: story
            y: 1040
            anchors.horizontalCenter: parent.horizontalCenter
            width: 920
            height: 380
            ground: CollectionLook.ground
            RemotePicture {
                id: logo
                y: 100
                anchors { left: parent.left; leftMargin: Theme.gap }
                width: 220
                height: 220
                kind: AssetLoader.AlbumMainLogo
                number: page.modelData.albumId
            }
            GameText {
                anchors { left: logo.right; right: parent.right; top: parent.top; bottom: parent.bottom; margins: 32; topMargin: 80 }
                text: Texts.of("master_info_" + page.modelData.id)
            }
        }
        Ribbon { anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: story.top } text: Texts.of("master_" + page.modelData.id) }

        Plate {
            objectName: "speech"
            visible: page.speaks
            y: 20
            anchors.horizontalCenter: parent.horizontalCenter
            width: 820
            height: 230
            ground: Theme.paper
            scale: page.speaks ? 1 : 0.7
            Behavior on scale { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutBack } }
            Picture { name: "bubble_tail"; size: 90; anchors { horizontalCenter: parent.horizontalCenter; top: parent.bottom; topMargin: -28 } }
            GameText {
                anchors { fill: parent; margins: 32 }
                text: Texts.of("master_speech_" + page.modelData.id)
                color: Theme.paper.text
            }
        }
        SequentialAnimation {
            running: page.speaks
            PauseAnimation { duration: 5000 }
            ScriptAction { script: page.speaks = false }
        }
    }
}
