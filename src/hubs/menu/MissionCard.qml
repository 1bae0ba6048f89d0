import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu

/** The mission of the day, and how far it is done. */
Plate {
    id: card

    property alias title: label.text
    property int progress: mission.progress
    property int count: mission.count
    readonly property bool done: progress >= count

    visible: title
    width: 420
    height: 170

    DailyMissionBar { id: mission }
    Picture {
        name: card.done ? "check" : "calendar"
        size: 92
        anchors { left: parent.left; leftMargin: 16; verticalCenter: parent.verticalCenter; verticalCenterOffset: -6 }
    }
    Column {
        anchors { left: parent.left; leftMargin: 120; right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter; verticalCenterOffset: -6 }
        GameText {
            id: label
            width: parent.width
            height: 86
            text: mission.title
            lineHeight: 0.8
            font.pixelSize: Theme.small
        }
        Rectangle {
            width: parent.width
            height: 40
            radius: 20
            color: Theme.bar.low
            Rectangle {
                anchors { left: parent.left; top: parent.top; bottom: parent.bottom; margins: 5 }
                width: Math.max(height, (parent.width - 10) * card.progress / Math.max(1, card.count))
                radius: height / 2
                color: Theme.go.high
            }
            GameText {
                anchors.fill: parent
                text: card.done ? "" : Texts.digits(card.progress + " / " + card.count)
                font.pixelSize: 28
                minimumPixelSize: 20
                style: Text.Outline
                styleColor: Theme.outline
            }
        }
    }
}
