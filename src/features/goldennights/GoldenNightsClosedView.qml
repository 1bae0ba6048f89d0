import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Goldennights

/** Golden nights are closed, and this is how long for. Should they open meanwhile, it leads to the tables. */
DialogFrame {
    id: view
    objectName: "goldenNightsClosed"

    property var nights: GoldenNights

    title: Texts.of("golden_nights")
    closeButton: true
    ground: NightGround { }
    showSound: "LoadingIn"
    hideSound: "LoadingOut"

    Item {
        width: parent.width
        height: 480
        NightSky { }
        Picture { name: view.nights.running ? "golden_nights" : "golden_nights_asleep"; size: 480; anchors.centerIn: parent }
    }
    GameText {
        visible: !view.nights.running
        width: parent.width
        height: 130
        text: Texts.of(time.running ? "golden_nights_timer_title" : "golden_nights_closed")
        font.pixelSize: Theme.large
        lineHeight: 0.8
    }
    GameText {
        visible: !view.nights.running && text
        width: parent.width
        height: 150
        text: time.text
        color: Theme.highlight
        font.pixelSize: Theme.giant
        wrapMode: Text.NoWrap
        TimeCountDown { id: time; targetTime: view.nights.endTime }
    }
    GameButton {
        visible: view.nights.running
        width: parent.width
        ground: Theme.go
        text: Texts.of("play")
        onClicked: {
            view.dialog.close()
            Routes.open("Menu/GoldenNights")
        }
    }
}
