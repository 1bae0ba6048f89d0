import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The family, one member a page, and how far the player has come with them. */
Item {
    id: view

    property var tutorial ///< a NewTutorialStateManager
    readonly property int footer: 460 ///< here the guide speaks, or the next level can be played

    ArrowButton {
        objectName: "back"
        y: Theme.gap
        anchors { left: parent.left; leftMargin: Theme.gap }
        onClicked: view.tutorial.onClickBack()
    }
    Ribbon {
        text: Texts.of(view.tutorial.currentTutorialLable)
        anchors { horizontalCenter: parent.horizontalCenter; horizontalCenterOffset: (Texts.rightToLeft ? -1 : 1) * 60 }
        y: 36
    }
    Pager {
        id: pages
        objectName: "family"
        anchors { fill: parent; topMargin: 200; bottomMargin: view.footer + 190 }
        dots: false
        model: view.tutorial.mainCharacters
        interactive: view.tutorial.canSwipe
        glide: view.tutorial.glide
        onTurned: view.tutorial.counter = current
        delegate: Item {
            id: page
            required property int index
            required property var modelData
            width: pages.width
            height: pages.height

            Rays { anchors.centerIn: portrait; width: portrait.width * 1.3; height: width; opacity: 0.35 }
            Avatar {
                id: portrait
                layers: page.modelData.layers
                width: Math.min(760, parent.height - 150)
                height: width
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 130 }
            }
        }
    }
    GameText {
        text: Texts.of(view.tutorial.currentTutorialLable + "_name_" + (view.tutorial.counter + 1))
        font.pixelSize: Theme.huge
        width: 900
        height: 110
        anchors { horizontalCenter: parent.horizontalCenter; bottom: pages.bottom }
    }
    Item {
        width: 860
        height: 150
        anchors { horizontalCenter: parent.horizontalCenter; top: pages.bottom; topMargin: 20 }

        GameProgress {
            width: parent.width
            height: 30
            anchors.verticalCenter: boxes.verticalCenter
            text: ""
            glides: false
            ground: Theme.neutral
            total: Math.max(1, pages.count - 1)
            value: pages.place
        }
        Row { // a box for each level
            id: boxes
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            spacing: 90
            Repeater {
                model: 5
                Rectangle {
                    required property int index
                    readonly property bool done: index < view.tutorial.progress
                    width: 84
                    height: 84
                    radius: 24
                    color: done ? Theme.highlight : Theme.text
                    border { width: 6; color: Theme.outline }
                    Behavior on color { ColorAnimation { duration: Theme.calm } }
                    Picture { visible: parent.done; name: "check"; size: 60; anchors.centerIn: parent }
                    GameText {
                        visible: !parent.done
                        anchors.fill: parent
                        text: Texts.number(parent.index + 1)
                        color: Theme.outline
                        wrapMode: Text.NoWrap
                    }
                }
            }
        }
        GameText {
            width: parent.width
            height: 56
            text: Texts.of("tutorial_progress")
            color: Theme.textSoft
            font.pixelSize: Theme.small
        }
    }
    GameButton {
        id: play
        objectName: "main play"
        visible: !view.tutorial.mainDialog.shown
        enabled: view.tutorial.canPlay
        ground: Theme.go
        text: Texts.of("play")
        textSize: Theme.huge
        width: 640
        height: 190
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 60 }
        onClicked: view.tutorial.mainPlayOnClick()
    }
    Pointer {
        visible: play.visible && view.tutorial.pointsAtPlay
        place: Qt.point(play.x + play.width / 2, play.y + 24)
    }
    Connections {
        target: view.tutorial
        function onPageChanged() { pages.current = view.tutorial.counter }
    }
}
