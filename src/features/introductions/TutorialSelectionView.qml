import QtQuick
import Brisundal.Data
import Brisundal.Introductions
import Brisundal.Kit

/** The ways to learn the game. It comes out of the menu's button and goes back into it. */
Item {
    id: view

    required property BaseDialog dialog
    readonly property TutorialSelection selection: dialog as TutorialSelection
    property bool offersPractice: selection?.offersPractice ?? false
    readonly property Item button: selection?.menuButton ?? null
    readonly property point home: button ? mapFromItem(button, button.width / 2, button.height / 2) : Qt.point(width / 2, height / 2)

    anchors.fill: parent
    objectName: "tutorialSelection"

    component Way: GameButton {
        id: way
        property string sign
        property string label
        property string about

        width: parent.width
        height: 300
        objectName: label
        contentItem: Item {
            Picture { id: picture; name: way.sign; size: 210; anchors { left: parent.left; leftMargin: 10; verticalCenter: parent.verticalCenter } }
            GameText {
                id: title
                anchors { left: picture.right; leftMargin: Theme.gap; right: parent.right; rightMargin: Theme.gap; top: parent.top; topMargin: 30 }
                height: 90
                text: Texts.of(way.label)
                color: way.ground.text
                font.pixelSize: Theme.large
                horizontalAlignment: Text.AlignLeft
            }
            GameText {
                anchors { left: title.left; right: title.right; top: title.bottom; bottom: parent.bottom; bottomMargin: 30 }
                text: Texts.of(way.about)
                color: way.ground.text
                font.pixelSize: Theme.normal
                horizontalAlignment: Text.AlignLeft
                verticalAlignment: Text.AlignTop
            }
        }
    }

    MouseArea {
        objectName: "beside"
        anchors.fill: parent
        onClicked: view.selection?.blackBGCloseButtonOnClick()
    }
    DialogFrame {
        dialog: view.dialog
        title: Texts.of("tutorial")
        closeButton: true
        transform: Scale {
            origin { x: view.home.x; y: view.home.y }
            xScale: view.dialog.open ? 1 : 0
            yScale: xScale
            Behavior on xScale { id: move; NumberAnimation { duration: move.targetValue ? 400 : 150; easing.type: Easing.OutCubic } }
        }

        Way {
            ground: Theme.go
            sign: "tutor_laugh"
            label: "tutorial_step_by_step"
            about: "tutorial_step_by_step_about"
            onClicked: view.selection.stepByStepOnClick()
        }
        Way {
            visible: view.offersPractice
            ground: Theme.special
            sign: "friends"
            label: "tutorial_practice"
            about: "tutorial_practice_about"
            onClicked: view.selection.practiceOnClick()
        }
        Way {
            ground: Theme.neutral
            sign: "video"
            label: "tutorial_video"
            about: "tutorial_video_about"
            onClicked: view.selection.videoOnClick()
        }
    }
}
