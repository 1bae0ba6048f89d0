import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Goldennights

/** Golden nights on the Events tab: how long they are still open, or when they open. */
Tappable {
    id: row
    objectName: "goldenNights"

    property var nights: GoldenNights

    implicitWidth: 1000
    implicitHeight: 320
    onClicked: {
        Sound.play("Click") // not when it is pressed: that may be a swipe
        Routes.open("Menu/GoldenNights")
    }

    background: Plate {
        id: plate
        ground: NightGround { }
        sunk: row.down ? 1 : 0

        Item {
            y: plate.surfaceY
            width: plate.width
            height: plate.height - plate.depth

            NightSky { }
            Picture {
                id: moon
                name: row.nights.running ? "golden_nights" : "golden_nights_asleep"
                size: 300
                anchors { left: parent.left; leftMargin: 24; verticalCenter: parent.verticalCenter }
            }
            GameText {
                id: title
                anchors { left: moon.right; right: parent.right; margins: 36 }
                y: 40
                height: 120
                text: Texts.of("golden_nights")
                color: Theme.highlight
                font.pixelSize: Theme.huge
                wrapMode: Text.NoWrap
                style: Text.Outline
                styleColor: Theme.outline
            }
            CountDownLabel {
                visible: row.nights.running
                anchors { top: title.bottom; topMargin: 12; horizontalCenter: title.horizontalCenter }
                targetTime: row.nights.endTime
                label: "to_end"
                endedText: Texts.of("play")
                textSize: Theme.normal
            }
            GameText {
                visible: !row.nights.running
                anchors { top: title.bottom; left: title.left; right: title.right }
                height: 90
                text: row.nights.startText || Texts.of("golden_nights_closed")
                color: Theme.textSoft
            }
        }
    }
}
