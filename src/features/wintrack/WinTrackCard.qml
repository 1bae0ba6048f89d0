import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu
import Brisundal.Wintrack

/** The win track on the home page, with the time that is left and what its goal pays. It leads to the free games. */
GoalCard {
    id: card
    objectName: "winTrack"

    property var track: WinProgression

    visible: track.goal > 0
    enabled: !track.loading
    text: track.loading ? Texts.of("wait") : countDown.text
    wrapMode: Text.NoWrap
    progress: track.shownProgress
    count: track.goal
    endInset: 96
    onClicked: MenuHub.press(MenuHub.Play)

    TimeCountDown { id: countDown; targetTime: card.track.deadline; label: "to_end" }
    Picture {
        name: "token_win"
        size: 100
        y: 16
        visible: !card.done
        anchors { left: parent.left; leftMargin: 16 }
        FlightTarget { resource: "winProgressionCurrency" }
    }
    WinTrackReward { track: card.track; size: 76; y: 8; anchors { right: parent.right; rightMargin: 22 } }
}
