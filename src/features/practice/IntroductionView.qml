import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The way into the practice levels: what they are, what a turn is, and which family plays along. */
Item {
    id: view

    property var tutorial ///< a NewTutorialStateManager
    readonly property var tints: ["#14ad3c", "#0091d7", "#c81fb0", "#dd2b3b"]
    readonly property bool chooses: tutorial.introduction === "Intro03"

    Rays { visible: view.tutorial.introduction; size: 2000; anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter; verticalCenterOffset: view.chooses ? 0 : -360 } }
    Column {
        visible: view.tutorial.introduction && !view.chooses
        anchors.centerIn: parent
        width: 960
        spacing: 70

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: -60
            Repeater {
                model: view.tutorial.leaders
                Avatar {
                    required property var modelData
                    required property int index
                    layers: modelData.layers
                    width: 300
                    height: 300
                    y: index % 2 * 36
                }
            }
        }
        Plate {
            ground: Theme.paper
            width: parent.width
            height: words.height + 110
            GameText {
                id: words
                x: 50
                y: 50
                width: parent.width - 2 * x
                text: Texts.of(view.tutorial.introduction === "Intro02" ? "tutorial_turn" : "tutorial_intro")
                color: Theme.paper.text
                font.pixelSize: Theme.large
                fontSizeMode: Text.FixedSize
            }
        }
        GameButton {
            objectName: "intro next"
            anchors.horizontalCenter: parent.horizontalCenter
            width: 460
            ground: Theme.go
            text: Texts.of("next")
            onClicked: view.tutorial.onClickIntroAnimator(view.tutorial.introduction === "Intro" ? "Intro02" : "Intro03")
        }
    }
    GameText {
        visible: view.chooses
        width: 900
        height: 120
        text: Texts.of("tutorial_group_title")
        font.pixelSize: Theme.huge
        anchors { horizontalCenter: parent.horizontalCenter; bottom: groups.top; bottomMargin: 60 }
    }
    CentredGrid {
        id: groups
        visible: view.chooses
        anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
        cellWidth: 460
        cellHeight: 600
        spacing: 50
        columns: 2

        Repeater {
            model: view.tutorial.leaders
            TutorialItem {
                id: card
                required property int index
                required property var modelData
                property real way: view.tutorial.groupsShown ? 1 : 0 ///< from a corner of the screen
                objectName: "family" + number
                number: index + 1
                leader: modelData
                taught: view.tutorial.hasTaught(number)
                tint: view.tints[index % 4]
                width: groups.cellWidth
                height: groups.cellHeight
                transform: Translate { x: (card.way - 1) * (index % 2 ? -1500 : 1500); y: (card.way - 1) * (index > 1 ? -2000 : 2000) }
                onClicked: view.tutorial.onClickGroup(number)
                onWayChanged: if (way === 1) arrival.restart()
                Behavior on way { NumberAnimation { duration: 300; easing.type: Easing.OutQuad } }
                SequentialAnimation {
                    id: arrival
                    NumberAnimation { target: card; property: "scale"; to: 0.95; duration: 100 }
                    NumberAnimation { target: card; property: "scale"; to: 1; duration: 100 }
                }
            }
        }
    }
    CloseButton {
        y: Theme.gap
        opacity: !view.chooses || view.tutorial.groupsShown ? 1 : 0
        visible: opacity > 0
        anchors { left: parent.left; leftMargin: Theme.gap }
        onClicked: view.tutorial.onClickSkip()
        Behavior on opacity { SequentialAnimation { PauseAnimation { duration: 250 } NumberAnimation { duration: 200 } } }
    }
}
