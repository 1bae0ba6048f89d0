import QtQuick
import Brisundal.Chests
import Brisundal.Data
import Brisundal.Kit

/** The chest falls with a thud, strains against its lid and bursts; its cards rise out of the light, one by one. */
Item {
    id: view

    required property var dialog ///< a DialogOpenChest

    readonly property bool burst: dialog.phase >= DialogOpenChest.Dealing
    readonly property bool dealt: dialog.phase === DialogOpenChest.Dealt
    readonly property real floor: height * 0.74
    readonly property color tint: ({ silver: "#2d62c9", gold: "#b4581c", ruby: "#b01c62", master: "#6a22c8" })[dialog.model]
    property real quake: 0

    objectName: "chest_opening"
    opacity: dialog.open && dialog.phase !== DialogOpenChest.HandedOver ? 1 : 0
    Behavior on opacity { NumberAnimation { duration: Theme.quick } }
    onBurstChanged: if (burst) bursting.start()

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: "#0e0a2e" }
            GradientStop { position: 0.64; color: Qt.darker(view.tint, view.burst ? 1 : 1.9) }
            GradientStop { position: 1; color: "#0e0a2e" }
        }
    }
    MouseArea { anchors.fill: parent; onClicked: view.dialog.hurry() }
    Item { // all that the thud shakes
        width: parent.width
        height: parent.height
        y: view.quake

        Rays {
            size: 1900
            x: (parent.width - size) / 2
            y: view.floor - 300 - size / 2
            opacity: view.burst ? 0.85 : 0.25
            scale: view.burst ? 1 : view.dialog.phase === DialogOpenChest.Straining ? 0.55 : 0
            Behavior on scale { NumberAnimation { duration: 600; easing.type: Easing.OutCubic } }
        }
        Rectangle { // its shadow
            width: 600
            height: 600
            radius: 300
            x: (parent.width - width) / 2
            y: view.floor - 365
            color: Theme.shade
            opacity: 0.55 * (1 - chest.altitude)
            transform: Scale { origin { x: 300; y: 300 } xScale: 1.1 - 0.7 * chest.altitude; yScale: 0.17 }
        }
        Rectangle {
            id: dust
            width: 600
            height: 600
            radius: 300
            x: (parent.width - width) / 2
            y: view.floor - 365
            color: "transparent"
            border { width: 50; color: Theme.textSoft }
            opacity: 0
            transform: Scale { origin { x: 300; y: 300 } xScale: 2.2 - 1.6 * dust.opacity; yScale: 0.2 * xScale }
        }
        ChestModel {
            id: chest
            property real altitude: 1
            property real squash: 0
            model: view.dialog.model
            size: 680
            opened: view.burst
            x: (parent.width - size) / 2
            y: view.floor - size - altitude * view.floor
            transformOrigin: Item.Bottom
            transform: Scale { origin { x: chest.size / 2; y: chest.size * 0.92 } xScale: 1 + chest.squash; yScale: 1 - chest.squash }
        }
        Sparks { id: sparks; x: parent.width / 2; y: view.floor - 320 }
    }

    SequentialAnimation {
        running: true
        NumberAnimation { target: chest; property: "altitude"; to: 0; duration: 550; easing.type: Easing.InCubic }
        ParallelAnimation {
            NumberAnimation { target: chest; property: "squash"; from: 0.24; to: 0; duration: 600; easing.type: Easing.OutElastic }
            NumberAnimation { target: view; property: "quake"; from: 40; to: 0; duration: 500; easing.type: Easing.OutElastic }
            NumberAnimation { target: dust; property: "opacity"; from: 0.7; to: 0; duration: 500; easing.type: Easing.OutCubic }
        }
    }
    SequentialAnimation {
        running: view.dialog.phase === DialogOpenChest.Straining
        loops: Animation.Infinite
        alwaysRunToEnd: true
        ParallelAnimation {
            NumberAnimation { target: chest; property: "rotation"; to: -4; duration: 55 }
            NumberAnimation { target: chest; property: "ajar"; to: 1; duration: 55 }
        }
        NumberAnimation { target: chest; property: "rotation"; to: 4; duration: 110 }
        NumberAnimation { target: chest; properties: "rotation,ajar"; to: 0; duration: 55 }
    }
    ParallelAnimation {
        id: bursting
        ScriptAction { script: sparks.burst() }
        NumberAnimation { target: chest; property: "squash"; from: -0.2; to: 0; duration: 800; easing.type: Easing.OutElastic }
        NumberAnimation { target: flash; property: "opacity"; from: 0.85; to: 0; duration: 450; easing.type: Easing.OutCubic }
    }

    Repeater {
        model: view.dialog.cards
        ChestCard {
            id: place
            required property int index
            required property var modelData
            readonly property int count: view.dialog.cards.length
            readonly property bool extra: view.dialog.extraTurn && index === count - 1
            readonly property real offCentre: (index - (count - 1) / 2) * (Texts.rightToLeft ? -1 : 1)
            property real risen: faceUp || extra && view.dealt ? 1 : 0
            Behavior on risen { NumberAnimation { duration: 450; easing.type: Easing.OutBack } }

            card: modelData
            faceUp: index < view.dialog.dealt
            onFaceUpChanged: if (faceUp && extra) sparks.burst()
            visible: risen > 0
            width: Math.min(count === 1 ? 400 : 330, view.height * 0.17, (view.width - 60) / count - Theme.gap)
            x: (view.width - width) / 2 + offCentre * (width + Theme.gap) * risen
            y: view.floor - 320 - height / 2 - (Math.max(600, view.height * 0.45 - 320) - 14 * offCentre * offCentre) * risen
            scale: 0.2 + 0.8 * risen
            rotation: offCentre * 3
            Picture {
                visible: place.extra && !place.faceUp && view.dialog.adOffered
                name: "video"
                size: 110
                anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.bottom }
            }
        }
    }
    Ribbon {
        scale: 1.25
        text: Texts.of(view.dialog.title)
        anchors.horizontalCenter: parent.horizontalCenter
        y: view.height * 0.12 - 140
    }
    Column {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: view.height * 0.04 }
        spacing: 30
        visible: view.dealt
        scale: view.dealt ? 1 : 0
        Behavior on scale { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutBack } }

        GameButton {
            objectName: "extra_card"
            visible: view.dialog.adOffered
            width: 680
            picture: "video"
            text: Texts.of("chest_extra_card")
            weighty: true // a finger that hurries the cards starts no ad
            onClicked: view.dialog.watchAd()
            Shine { pause: 2 }
        }
        GameButton {
            objectName: "collect"
            width: 680
            height: 176
            ground: Theme.go
            textSize: Theme.huge
            text: Texts.of("collect")
            onClicked: view.dialog.collect()
        }
    }
    Rectangle { id: flash; anchors.fill: parent; color: "#fff6d8"; opacity: 0 }
}
