import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

/** A new level: its star lands in a laurel, the number turns over, and the gems wait below. */
Item {
    id: view
    objectName: "levelUp"

    required property var dialog ///< a LevelUpDialog
    property bool turned: false ///< the number is the new one

    opacity: dialog.open ? 1 : 0
    Behavior on opacity { NumberAnimation { duration: Theme.quick } }

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: "#e0120a40" }
            GradientStop { position: 0.4; color: "#f01462c8" }
            GradientStop { position: 1; color: "#e0120a40" }
        }
    }
    Rays { size: 1500; opacity: 0.8; anchors.centerIn: medal }
    Confetti { id: confetti; anchors.fill: parent }
    Ribbon {
        text: Texts.of("level_up")
        scale: 1.3
        anchors { horizontalCenter: parent.horizontalCenter; bottom: medal.top; bottomMargin: 50 }
    }
    Item {
        id: medal
        anchors { centerIn: parent; verticalCenterOffset: -230 }
        width: 760
        height: 700
        scale: 0

        Picture { name: "laurel"; size: 800; anchors { centerIn: parent; verticalCenterOffset: 30 } }
        Picture { name: "star"; size: 560; anchors.centerIn: parent }
        GameText {
            id: number
            anchors { centerIn: parent; verticalCenterOffset: 16 }
            width: 250
            height: 320
            text: Texts.number(view.dialog.newLevel - (view.turned ? 0 : 1))
            color: Theme.reward.text
            font.pixelSize: 200
            wrapMode: Text.NoWrap
        }
    }
    Column {
        anchors { horizontalCenter: parent.horizontalCenter; top: medal.bottom; topMargin: Theme.margin }
        spacing: Theme.margin

        GameText {
            width: 940
            height: 130
            text: [Texts.of("to_level"), Texts.number(view.dialog.newLevel), Texts.of("promoted")].join(" ")
            font.pixelSize: Theme.large
        }
        Plate {
            visible: view.dialog.gems > 0
            anchors.horizontalCenter: parent.horizontalCenter
            width: Math.max(420, prize.width + 2 * Theme.margin)
            height: 190
            radius: 95
            ground: Theme.bar
            Row {
                id: prize
                anchors { centerIn: parent; verticalCenterOffset: -6 }
                spacing: Theme.gap
                Picture { name: "gem"; size: 140 }
                GameText {
                    height: 140
                    text: Texts.gain(view.dialog.gems)
                    color: Theme.highlight
                    font.pixelSize: 88
                    wrapMode: Text.NoWrap
                }
            }
        }
        GameButton {
            objectName: "collect"
            anchors.horizontalCenter: parent.horizontalCenter
            width: 640
            height: 180
            ground: Theme.go
            textSize: Theme.huge
            text: Texts.of(view.dialog.gems > 0 ? "collect" : "continue")
            onClicked: view.dialog.collect()
            Shine { pause: 2 }
        }
    }
    CloseButton {
        anchors { right: parent.right; top: parent.top; margins: Theme.margin }
        onClicked: view.dialog.close()
    }

    SequentialAnimation {
        running: view.dialog.open
        NumberAnimation { target: medal; property: "scale"; to: 1; duration: Theme.calm; easing.type: Easing.OutBack }
        NumberAnimation { target: number; property: "scale"; to: 0; duration: 120 }
        ScriptAction {
            script: {
                view.turned = true
                confetti.burst()
            }
        }
        NumberAnimation { target: number; property: "scale"; to: 1; duration: 300; easing { type: Easing.OutBack; overshoot: 5 } }
    }
}
