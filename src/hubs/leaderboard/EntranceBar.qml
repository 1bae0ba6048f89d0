import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Tournaments

/**
 * In the bar below a ranking: the way into a game, and how long it is until the next free one. At the right it would come up
 * under the finger that went home, in every language.
 */
Item {
    id: bar

    required property var screen ///< a LeaderboardScreen

    signal clicked

    anchors.fill: parent

    EntranceButton {
        id: enter
        objectName: "enter"
        x: freeTime.visible ? 0 : (parent.width - width) / 2
        width: freeTime.visible ? 580 : 500
        height: parent.height
        entrance: bar.screen.entrance
        onClicked: bar.clicked()
        Latecomer { }
    }
    Column {
        id: freeTime
        visible: countDown.running && !enter.golden
        anchors.verticalCenter: parent.verticalCenter
        x: parent.width - width
        width: 380
        TimeCountDown { id: countDown; targetTime: bar.screen.entrance.nextFree }
        GameText { width: parent.width; height: 60; text: Texts.of("tournament_free_in"); color: Theme.textSoft; font.pixelSize: Theme.small; wrapMode: Text.NoWrap }
        GameText { objectName: "free time"; width: parent.width; height: 76; text: countDown.text; color: Theme.highlight; wrapMode: Text.NoWrap }
    }
}
