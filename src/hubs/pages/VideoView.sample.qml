import QtQuick
import Brisundal.Pages

VideoView {
    readonly property var variants: ["waiting", "ended"]
    property string variant

    dialog: DialogVideoPlayer {
        open: true
        title: "tutorial_video_player_title"
        state: variant === "ended" ? DialogVideoPlayer.Ended : DialogVideoPlayer.Waiting
    }
}
