import QtQuick
import QtQuick.Particles
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

/** The player gets something! Each reward has a moment of its own; a tap anywhere brings the next. */
Item {
    id: screen

    required property var dialog ///< a DialogShowReward

    objectName: "reward"
    opacity: dialog.open ? 1 : 0
    Behavior on opacity { NumberAnimation { duration: Theme.quick } }

    Rectangle { // the night glows, and nothing shines through it
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: "#110a3d" }
            GradientStop { position: 0.45; color: "#3f1b92" }
            GradientStop { position: 1; color: "#110a3d" }
        }
    }
    Picture {
        id: rays
        name: "rays"
        size: Math.max(screen.width, screen.height) * 0.95
        anchors.centerIn: place
        opacity: 0.8
        RotationAnimator on rotation { // slower and slower, until it rests
            id: turning
            running: screen.dialog.open
            from: 0
            to: 200
            duration: 40000
            easing.type: Easing.OutSine
        }
    }
    MouseArea {
        anchors.fill: parent
        onClicked: screen.dialog.onClicked()
    }

    Confetti { // behind all that is read
        id: confetti
        anchors.fill: parent
    }
    ImageParticle {
        system: confetti
        groups: ["twinkle"]
        source: "qrc:/assets/pictures/confetti_star.svg"
        color: Theme.highlight
        colorVariation: 0.1
        rotationVariation: 40
    }
    Emitter {
        system: confetti
        group: "twinkle"
        enabled: turning.running
        anchors { fill: place; margins: -90 }
        shape: EllipseShape { fill: false }
        emitRate: 7
        lifeSpan: 800
        size: 44
        endSize: 0
        sizeVariation: 20
    }

    Item {
        id: place
        anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter; verticalCenterOffset: -60 }
        width: 480
        height: 480
        Repeater {
            model: screen.dialog.card ? [screen.dialog.card] : []
            RewardMoment {
                required property var modelData
                card: modelData
                seen: screen.dialog.seen
                anchors.fill: parent
                onAppeared: confetti.burst()
            }
        }
        Loader {
            active: screen.dialog.masterPage
            anchors.centerIn: parent
            sourceComponent: MasterMoment {
                page: screen.dialog.masterPage
                onAppeared: confetti.burst()
            }
        }
    }

    Ribbon {
        id: ribbon
        scale: 1.3
        text: Texts.of("congrates")
        anchors.horizontalCenter: parent.horizontalCenter
        y: screen.dialog.open ? screen.height * 0.13 : -height
        Behavior on y { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutBack } }
    }
    GameText {
        visible: text
        anchors { horizontalCenter: parent.horizontalCenter; top: ribbon.bottom; topMargin: Theme.margin }
        width: 900
        height: 90
        text: screen.dialog.reason ? Texts.of(screen.dialog.reason) : ""
        font.pixelSize: Theme.large
        wrapMode: Text.NoWrap
    }
    GameText {
        visible: screen.dialog.count > 1
        anchors { horizontalCenter: parent.horizontalCenter; bottom: button.top; bottomMargin: Theme.margin }
        text: Texts.outOf(screen.dialog.index + 1, screen.dialog.count)
        color: Theme.textSoft
    }
    GameButton {
        id: button
        objectName: screen.dialog.button
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: screen.height * 0.09 }
        width: 520
        height: 176
        ground: Theme.go
        textSize: Theme.huge
        visible: screen.dialog.button
        text: visible ? Texts.of(screen.dialog.button) : ""
        enabled: !screen.dialog.masterPage || screen.dialog.ready
        awaited: true
        onClicked: screen.dialog.onClicked()
    }
}
