import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Content
import Brisundal.Collection

/** The handle turns, the dice whirl in their glass, one drops out of the chute and flies up to the player. */
Item {
    id: scene

    property DiceMachine machine: DiceMachine { }
    readonly property var look: machine.machine
    readonly property bool revealing: machine.state === DiceMachine.Revealing
    readonly property bool won: machine.state === DiceMachine.Result

    function back() { won ? machine.onClickCollect() : machine.onClickBack() }

    objectName: "machineScene"
    Component.onCompleted: if (machine.state === DiceMachine.Waiting) machine.open()
    Component.onDestruction: Sound.stop("Spinning") // it may be left while it whirls
    onRevealingChanged: if (revealing) reveal.restart()

    PageFrame {
        title: scene.look.name ? Texts.of(scene.look.name) : ""
        ground: Theme.special
        infoButton: true
        onBack: scene.machine.onClickBack()
        onInfo: scene.machine.onClickInfo()

        Rays { anchors.centerIn: cabinet; size: 1400; opacity: 0.3 }
        Item {
            id: cabinet

            readonly property real unit: width / 512 // of the pictures' frame
            property real whirl: 0

            anchors { centerIn: parent; verticalCenterOffset: -50 }
            width: 1080
            height: width
            LayoutMirroring.enabled: false
            LayoutMirroring.childrenInherit: true

            component Layer: Picture {
                property string part
                name: scene.look.picture ? scene.look.picture + part : ""
                size: cabinet.width
            }
            Layer { part: "_back" }
            Repeater {
                model: scene.machine.previews.length ? 9 : 0
                RemotePicture {
                    required property int index
                    readonly property point rest: [Qt.point(-36, 84), Qt.point(36, 84), Qt.point(-76, 42), Qt.point(0, 36), Qt.point(76, 42),
                        Qt.point(-44, -10), Qt.point(42, -12), Qt.point(-4, -52), Qt.point(-80, -34)][index]
                    readonly property real angle: cabinet.whirl * 2 * Math.PI * (index % 2 ? 3 : -2)
                    x: (256 + rest.x * Math.cos(angle) - rest.y * Math.sin(angle)) * cabinet.unit - width / 2
                    y: (186 + rest.x * Math.sin(angle) + rest.y * Math.cos(angle)) * cabinet.unit - width / 2
                    width: 74 * cabinet.unit
                    height: width
                    rotation: 47 * index + 720 * cabinet.whirl
                    kind: AssetLoader.CoverIcon
                    number: scene.machine.previews[index % scene.machine.previews.length]
                }
            }
            Layer { part: "_front" }
            Layer {
                part: "_handle"
                transform: Rotation { origin { x: 256 * cabinet.unit; y: 372 * cabinet.unit } angle: 720 * cabinet.whirl }
            }
            RemotePicture {
                id: prize
                visible: scene.revealing && cabinet.whirl === 1
                x: (parent.width - width) / 2
                width: 260
                height: width
                kind: AssetLoader.CoverIcon
                number: scene.machine.cover
            }
        }
        Plate {
            anchors.horizontalCenter: parent.horizontalCenter
            width: 340
            height: 110
            radius: 55
            depth: 6
            ground: Theme.bar
            Picture { id: token; anchors { left: parent.left; leftMargin: 8 } y: 6; name: scene.look.token ?? ""; size: 92 }
            GameText {
                objectName: "tokens"
                anchors { left: token.right; right: parent.right; rightMargin: Theme.gap }
                height: 104
                text: Texts.number(UserResourceManager.diceToken.amount)
                font.pixelSize: Theme.large
                wrapMode: Text.NoWrap
            }
        }
        PriceButton {
            objectName: "draw"
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 130 }
            width: 680
            height: 180
            enabled: scene.machine.state === DiceMachine.Ready
            ground: Theme.reward
            text: Texts.of("draw_cover")
            currency: scene.look.token ?? "token_dice"
            price: scene.look.price ?? 0
            onClicked: scene.machine.onClickGetDice()
        }
    }
    SequentialAnimation {
        id: reveal
        ScriptAction { script: Sound.play("Spinning") }
        NumberAnimation { target: cabinet; property: "whirl"; from: 0; to: 1; duration: 1600; easing.type: Easing.InOutQuad }
        ScriptAction {
            script: {
                Sound.stop("Spinning")
                Sound.play("Dice")
            }
        }
        PropertyAction { target: prize; property: "scale"; value: 0.5 }
        NumberAnimation { target: prize; property: "y"; from: 780; to: 900; duration: 500; easing.type: Easing.OutBounce }
        ParallelAnimation {
            NumberAnimation { target: prize; property: "y"; to: 380; duration: 500; easing.type: Easing.InOutCubic }
            NumberAnimation { target: prize; property: "scale"; to: 2; duration: 500; easing.type: Easing.InCubic }
            NumberAnimation { target: prize; property: "rotation"; from: 0; to: 360; duration: 500 }
        }
        ScriptAction { script: Sound.play("GetReward") }
    }

    Rectangle {
        anchors.fill: parent
        visible: opacity > 0
        enabled: scene.won
        opacity: scene.won ? 1 : 0
        color: Qt.alpha(Theme.shade, 0.94)
        Behavior on opacity { NumberAnimation { duration: Theme.quick } }

        MouseArea { anchors.fill: parent }
        Rays { anchors.centerIn: parent; size: 1200 }
        DiceRotator { id: die; anchors.centerIn: parent; cover: scene.machine.cover }
        GameText {
            anchors { bottom: name.top; bottomMargin: Theme.gap; horizontalCenter: parent.horizontalCenter }
            text: Texts.of("new_cover")
            color: Theme.highlight
            font.pixelSize: Theme.large
        }
        Ribbon {
            id: name
            anchors { bottom: die.top; bottomMargin: 120; horizontalCenter: parent.horizontalCenter }
            text: Texts.of("cover_" + scene.machine.cover)
        }
        Row {
            anchors { top: die.bottom; topMargin: 180; horizontalCenter: parent.horizontalCenter }
            spacing: Theme.gap
            GameButton { objectName: "keep"; width: 440; text: Texts.of("keep_cover"); onClicked: scene.machine.onClickCollect() }
            GameButton { objectName: "select"; width: 440; text: Texts.of("select"); ground: Theme.go; onClicked: scene.machine.onClickSelect() }
        }
    }
}
