import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Start

/** A cabinet with five reels and a handle. A tap anywhere on it pulls. */
Tappable {
    id: machine

    property var look: ({}) ///< see LoadingTheme
    readonly property alias tip: controller.tip

    objectName: "slotMachine"
    width: 860
    height: 270
    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true
    onClicked: controller.onClickHandle()
    Component.onDestruction: Sound.stop("Spinning") // the game may be ready before the reels

    SlotMachineController {
        id: controller
        onSpin: {
            Sound.play("Spinning")
            pull.restart()
        }
        onTipChanged: if (tip) Sound.play("Chime")
    }

    Item { // the handle
        id: handle
        property real pulled: 0
        x: cabinet.width
        y: 150
        Rectangle { y: -26; width: 62; height: 52; radius: 16; color: Theme.reward.low; border { width: 5; color: Theme.outline } }
        Rectangle {
            x: 32
            y: Math.min(0, knob.y + 34)
            width: 24
            height: Math.abs(knob.y + 34)
            radius: 12
            color: Theme.textSoft
            border { width: 5; color: Theme.outline }
        }
        Plate { id: knob; x: 10; y: -150 + 190 * handle.pulled; width: 68; height: 68; radius: 34; depth: 6; ground: Theme.stop }
        SequentialAnimation on pulled {
            id: pull
            running: false
            NumberAnimation { to: 1; duration: Theme.quick; easing.type: Easing.InQuad }
            NumberAnimation { to: 0; duration: 600; easing.type: Easing.OutBack }
        }
    }
    Item {
        id: cabinet
        width: 780
        height: parent.height

        Plate { anchors.fill: parent; visible: !machine.look.machine; ground: Theme.title; radius: 56 }
        Image { anchors.fill: parent; source: machine.look.machine ?? "" }
        Row { // lights
            id: lights
            property int step: 0
            y: 16
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 34
            NumberAnimation on step { running: !controller.ready; from: 0; to: 3; duration: 360; loops: Animation.Infinite }
            Repeater {
                model: 13
                Rectangle {
                    required property int index
                    width: 20
                    height: 20
                    radius: 10
                    color: controller.lit && (controller.ready || index % 3 === lights.step % 3) ? Theme.reward.rim : Theme.reward.edge
                }
            }
        }
        Row {
            y: 48
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 8
            Repeater {
                model: 5
                Rectangle {
                    id: reel

                    required property int index
                    property real angle: index + 1 ///< in faces

                    width: 136
                    height: 150
                    radius: 18
                    color: Theme.outline
                    clip: true

                    Connections {
                        target: controller
                        function onSpin(faces, milliseconds) {
                            turn.to = Math.floor(reel.angle / 6) * 6 + 18 + faces[reel.index] - 1
                            turn.duration = milliseconds + 110 * reel.index
                            turn.restart()
                        }
                    }
                    NumberAnimation on angle {
                        id: turn
                        running: false
                        easing { type: Easing.OutBack; overshoot: 0.6 }
                        onFinished: if (reel.index === 4) Sound.stop("Spinning") // the last one
                    }
                    Repeater {
                        model: 6
                        Item {
                            required property int index
                            readonly property bool dressed: !!machine.look.machineSlots // with all faces in one strip
                            x: 4
                            y: 11 + 140 * (((reel.angle - index + 3) % 6 + 6) % 6 - 3)
                            width: 128
                            height: 128
                            clip: dressed
                            Picture {
                                y: parent.dressed ? -parent.index * width : 0
                                width: parent.width
                                height: parent.dressed ? 6 * width : width
                                source: machine.look.machineSlots
                                    ?? "qrc:/assets/pictures/" + ["ones", "twos", "threes", "fours", "fives", "sixes"][parent.index] + ".svg"
                            }
                        }
                    }
                }
            }
        }
        Row {
            y: 204
            height: 48
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 12
            Picture { size: 48; source: machine.look.miniLogo ?? "qrc:/assets/pictures/die.svg" }
            Image { width: 300; height: 48; visible: !!machine.look.doorLogo; source: machine.look.doorLogo ?? ""; fillMode: Image.PreserveAspectFit }
            GameText {
                visible: !machine.look.doorLogo
                height: 50
                text: Texts.of("slot_machine_door")
                color: Theme.highlight
                font.pixelSize: Theme.tiny
                wrapMode: Text.NoWrap
            }
        }
    }
}
