import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** A television that zaps through what an ad may earn. */
Item {
    id: view
    objectName: "extraBonus"

    required property var dialog ///< an ExtraBonusAdController
    readonly property list<string> programme: ["gems_5", "chest_silver", "ticket", "token_dice"]
    property int channel

    Item {
        id: body
        anchors { centerIn: parent; verticalCenterOffset: view.dialog.open ? 0 : 2000 }
        width: 900
        height: 1240
        Behavior on anchors.verticalCenterOffset {
            id: move
            NumberAnimation { duration: 600; easing.type: move.targetValue ? Easing.InBack : Easing.OutBack }
        }

        Rays { size: 1300; anchors.centerIn: television }
        Plate { anchors { fill: parent; topMargin: 480 } ground: Theme.dialog; radius: 64 }
        Picture {
            id: television
            name: "television"
            size: 800
            anchors.horizontalCenter: parent.horizontalCenter

            Picture { id: prize; name: view.programme[view.channel]; size: 290; x: 200; y: 300 }
        }
        GameText {
            anchors { left: parent.left; right: parent.right; top: television.bottom; bottom: watch.top; margins: Theme.margin }
            anchors { topMargin: -10; bottomMargin: Theme.gap }
            text: Texts.of(view.dialog.content)
            font.pixelSize: Theme.large
        }
        GameButton {
            id: watch
            objectName: "watch"
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 56 }
            width: 640
            height: 170
            enabled: !view.dialog.watching
            ground: Theme.go
            picture: "video"
            text: Texts.of("watch_now")
            onClicked: view.dialog.onClickWatchNow()
        }
        CloseButton {
            anchors { right: parent.right; rightMargin: -24; top: parent.top }
            onClicked: view.dialog.close()
        }
    }

    IdleMotion { pause: 1.6; running: view.dialog.open && !view.dialog.watching; onPlay: zap.restart() }
    SequentialAnimation {
        id: zap
        ScriptAction { script: Sound.play("TvStaticNoise", 0, 0.4) }
        NumberAnimation { target: prize; property: "scale"; to: 0; duration: 120 }
        ScriptAction { script: view.channel = (view.channel + 1) % view.programme.length }
        NumberAnimation { target: prize; property: "scale"; to: 1; duration: Theme.quick; easing.type: Easing.OutBack }
    }
}
