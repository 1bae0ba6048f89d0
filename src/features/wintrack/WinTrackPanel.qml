import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Wintrack

/** The win track above the free games. It shows every win at once. */
Plate {
    id: panel
    objectName: "winTrackPanel"

    property var track: WinProgression

    visible: track.goal > 0
    width: 904
    height: 220
    ground: Theme.bar
    depth: 0

    GameText {
        anchors { left: parent.left; leftMargin: 36; right: time.left; rightMargin: 16 }
        y: 18
        height: 84
        horizontalAlignment: Text.AlignLeft
        text: Texts.of(panel.track.loading ? "wait" : "win_track_title")
        lineHeight: 0.75
    }
    CountDownLabel {
        id: time
        y: 30
        anchors.right: bar.right
        targetTime: panel.track.deadline
        textSize: Theme.tiny
        opacity: panel.track.loading ? 0 : 1
    }
    GameProgress {
        id: bar
        y: 124
        anchors { left: parent.left; leftMargin: 64; right: reward.left; rightMargin: 36 }
        picture: "token_win"
        value: panel.track.progress
        total: panel.track.goal
    }
    Picture { name: "rays"; size: 210; opacity: 0.7; anchors.centerIn: reward }
    WinTrackReward { id: reward; track: panel.track; size: 140; y: 16; anchors { right: parent.right; rightMargin: 36 } }
}
