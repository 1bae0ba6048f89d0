import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Pages

/** One slide at a time: a large picture in the light, its title and a few words. */
Item {
    id: view

    required property InfoDialog dialog

    objectName: "slides"
    opacity: dialog.open ? 1 : 0
    scale: dialog.open ? 1 : 0.9
    Behavior on opacity { NumberAnimation { duration: Theme.quick } }
    Behavior on scale { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutBack } }

    Connections {
        target: view.dialog
        function onOpenChanged() { Sound.play(view.dialog.open ? "LoadingIn" : "LoadingOut") }
    }
    Rectangle { anchors { fill: parent; margins: -150 } color: Theme.shade; opacity: 0.7 }
    TapHandler { // a finger that rests and leaves, whether it has dragged or not
        enabled: pager.count > 0
        onTapped: view.dialog.close()
    }
    Pager {
        id: pager
        objectName: "pager"
        anchors.centerIn: parent
        width: parent.width
        height: 1440
        model: view.dialog.slides
        arrows: true
        interactive: count > 1
        onTurned: view.dialog.report(current)
        onSlowReleased: (resting) => { if (resting) view.dialog.close() }

        delegate: Item {
            id: slide
            required property var modelData
            width: pager.width
            height: pager.height

            Rays { anchors.centerIn: picture; size: 860; opacity: 0.35; turning: false }
            Spinner { anchors.centerIn: picture; visible: picture.status !== Image.Ready }
            Picture {
                id: picture
                y: 110
                anchors.horizontalCenter: parent.horizontalCenter
                size: 620
                source: slide.modelData.picture
                opacity: status === Image.Ready ? 1 : 0
                Behavior on opacity { NumberAnimation { duration: 200 } }
            }
            Plate {
                y: 930
                anchors.horizontalCenter: parent.horizontalCenter
                width: 920
                height: 410
                ground: Theme.dialog
                GameText {
                    anchors { fill: parent; margins: Theme.margin; topMargin: 90 }
                    text: Texts.of(slide.modelData.description, ...view.dialog.numbers)
                }
            }
            Ribbon {
                y: 930 - height / 2
                anchors.horizontalCenter: parent.horizontalCenter
                text: Texts.of(slide.modelData.title)
            }
        }
    }
    WaitingIndicator { visible: pager.count === 0 && !view.dialog.failed }
    PageNotLoaded { visible: view.dialog.failed }
    CloseButton {
        anchors { right: parent.right; top: parent.top; margins: Theme.margin }
        onClicked: view.dialog.close()
    }
}
