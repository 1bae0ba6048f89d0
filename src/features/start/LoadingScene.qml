import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Start

/** The first thing a player sees: the game's name, what is going on, and a tip to pass the time. */
Item {
    id: scene

    property var look: theme.look
    property bool waiting: StartUp.waiting
    readonly property real spare: height - 1920

    objectName: "loading"
    Component.onCompleted: Sound.play("GameLunch")

    LoadingTheme { id: theme }
    Repeater {
        model: [scene.look.background, scene.look.extraStuff].filter((picture) => picture)
        Image {
            required property url modelData
            objectName: "dress"
            anchors.fill: parent
            source: modelData
            sourceSize.width: 1080 * Screen.devicePixelRatio
            fillMode: Image.PreserveAspectCrop
        }
    }

    // ---- the name, with its emblem above
    Rays {
        size: 1000
        turning: false
        opacity: 0.35
        anchors.centerIn: emblem
        NumberAnimation on rotation { // no animator: it paints frames of its own, and each of the game's waits for one
            from: 0
            to: 360
            duration: 40000
            loops: Animation.Infinite
            running: LoadingBar.shown
        }
    }
    Picture {
        id: emblem
        name: "logo"
        size: Math.min(440, 380 + scene.spare / 4)
        anchors.horizontalCenter: parent.horizontalCenter
        y: 80 + scene.spare / 3 // higher up where there is less room
        NumberAnimation on scale { from: 0; to: 1; duration: 700; easing.type: Easing.OutElastic }
    }
    GameName {
        id: name
        anchors { horizontalCenter: parent.horizontalCenter; top: emblem.bottom; topMargin: -20 }
    }

    SlotMachine {
        id: machine
        look: scene.look
        x: (parent.width - width) / 2 + 40
        y: (name.y + name.height + adviser.y - height) / 2
        onTipChanged: change.restart()
    }

    // ---- somebody who knows the game
    TipsController {
        id: tips
        newUser: StartUp.newUser
        onTipChanged: if (!machine.tip) change.restart()
    }
    Item {
        id: adviser
        anchors { left: parent.left; right: parent.right; margins: Theme.margin }
        anchors { bottom: progress.top; bottomMargin: 60 + (scene.height - 1920) / 5 }
        height: 420

        Picture {
            id: mascot
            source: scene.look.character ?? "qrc:/assets/pictures/" + (machine.tip ? "victory" : "empty_games") + ".svg"
            size: 420
            mirror: Texts.rightToLeft
            anchors { left: parent.left; bottom: parent.bottom }
            transform: Translate { id: hop }
        }
        Plate {
            id: bubble
            ground: Theme.paper
            anchors { left: mascot.right; leftMargin: 20; right: parent.right; verticalCenter: parent.verticalCenter }
            height: 330

            Image { anchors.fill: parent; source: scene.look.tips ?? "" }
            GameText {
                id: tip
                objectName: machine.tip ? "machineTip" : "tip"
                property string key
                text: Texts.of(key)
                anchors { fill: parent; margins: 40; bottomMargin: 40 + bubble.depth }
                color: bubble.ground.text
            }
            Picture {
                name: "bubble_tail"
                size: 90
                mirror: Texts.rightToLeft
                rotation: mirror ? -90 : 90
                anchors { verticalCenter: parent.verticalCenter; right: parent.left; rightMargin: -16 }
            }
            SequentialAnimation {
                id: change
                NumberAnimation { target: bubble; property: "scale"; to: 0.85; duration: Theme.blink }
                ScriptAction { script: tip.key = machine.tip || tips.tip }
                ParallelAnimation {
                    NumberAnimation {
                        target: bubble
                        property: "scale"
                        to: 1
                        duration: Theme.calm
                        easing.type: Easing.OutBack
                    }
                    SequentialAnimation {
                        NumberAnimation { target: hop; property: "y"; to: -50; duration: Theme.quick; easing.type: Easing.OutQuad }
                        NumberAnimation { target: hop; property: "y"; to: 0; duration: Theme.calm; easing.type: Easing.OutBounce }
                    }
                }
            }
        }
        TapHandler { onTapped: tips.onClickNext() }
    }

    // ---- how far it is
    Item {
        id: progress
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: parent.height * 0.08 }
        width: 900
        height: 240
        opacity: LoadingBar.shown ? 1 : 0
        Behavior on opacity { NumberAnimation { duration: Theme.calm } }

        Convertor {
            id: fill
            max: 1000
        }
        Connections {
            target: LoadingBar
            function onChanged() { fill.changeTo(1000 * LoadingBar.fillAmount) }
        }
        GameButton { // what shows behind the terms
            objectName: "startPlaying"
            visible: scene.waiting
            anchors.horizontalCenter: parent.horizontalCenter
            y: -30
            width: 560
            height: 170
            ground: Theme.reward
            picture: "dice"
            textSize: Theme.huge
            text: Texts.of("loading_screen_play_button_label")
            onClicked: StartUp.play()
            Image { anchors.fill: parent; source: scene.look.playButtonBackground ?? ""; z: -1 }
        }
        DiceBar {
            id: bar
            visible: !scene.waiting
            width: parent.width
            look: scene.look
            fill: fill.ratio
            waiting: LoadingBar.shown
        }
        GameText {
            id: label
            visible: !scene.waiting
            anchors { top: bar.bottom; topMargin: 36 }
            width: parent.width
            text: LoadingBar.label
            color: scene.look.frontColor ?? Theme.text
            style: scene.look.backColor ? Text.Outline : Text.Normal
            styleColor: scene.look.backColor ?? Theme.outline
        }
        GameText {
            visible: label.visible
            anchors { top: label.bottom; topMargin: 4 }
            width: parent.width
            color: scene.look.frontColor ?? Theme.textSoft
            style: label.style
            styleColor: label.styleColor
            font.pixelSize: Theme.small
            text: LoadingBar.details
        }
    }
    GameText {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Theme.gap }
        text: "v" + Qt.application.version
        color: scene.look.frontColor ?? Theme.textSoft
        font.pixelSize: Theme.tiny
    }
}
