import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Platform

/** Three pictures with a line each, a countdown, and a way out. */
Rectangle {
    id: view

    required property TestAd dialog
    readonly property bool over: dialog.secondsLeft === 0
    readonly property int scene: over ? 2 : dialog.secondsLeft > dialog.duration / 2 ? 0 : 1

    objectName: "ad"
    opacity: dialog.open ? 1 : 0
    gradient: Gradient {
        GradientStop { position: 0; color: "#0aa6b8" }
        GradientStop { position: 1; color: "#06365e" }
    }
    onSceneChanged: pop.restart()
    Behavior on opacity { NumberAnimation { duration: Theme.quick } }

    Rays { anchors.centerIn: hero }
    Picture {
        id: hero
        anchors { centerIn: parent; verticalCenterOffset: -200 }
        name: ["empty_games", "chest_gold_open", "victory"][view.scene]
        size: 720
        NumberAnimation on scale { id: pop; from: 0.4; to: 1; duration: 600; easing.type: Easing.OutBack }
    }
    GameText {
        anchors { top: hero.bottom; topMargin: Theme.margin; horizontalCenter: parent.horizontalCenter }
        width: 920
        height: 240
        text: Texts.of(["test_ad_title", "test_ad_text", view.dialog.rewarded ? "test_ad_earned" : "test_ad_action"][view.scene])
        font.pixelSize: Theme.huge
    }
    Plate {
        anchors { left: parent.left; top: parent.top; margins: Theme.margin }
        width: 720
        height: Theme.touch
        ground: Theme.bar
        GameText {
            anchors { fill: parent; margins: Theme.gap; topMargin: 8 }
            text: Texts.of("test_ad")
            color: Theme.highlight
        }
    }
    CloseButton {
        anchors { right: parent.right; top: parent.top; margins: Theme.margin }
        ground: view.over ? Theme.neutral : Theme.stop
        onClicked: view.dialog.close()
    }
    Plate {
        anchors.centerIn: onward
        visible: !view.over
        width: Theme.touch
        height: width
        radius: width / 2
        depth: 0
        ground: Theme.bar
        GameText {
            anchors.fill: parent
            text: Texts.number(view.dialog.secondsLeft)
            font.pixelSize: Theme.huge
        }
    }
    GameButton {
        id: onward
        objectName: "continue"
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 160 }
        width: 560
        visible: view.over
        text: Texts.of("continue")
        ground: Theme.go
        onClicked: view.dialog.close()
    }
}
