import QtQuick
import Brisundal.Pages

InfoView {
    readonly property var variants: ["slides", "failed"]
    property string variant

    dialog: InfoDialog {
        open: true
        failed: variant === "failed"
        slides: variant === "failed" ? [] : ["victory", "trophy", "gift"].map((name) => ({
            title: "tutorial_video_player_title", description: "tip1", picture: "qrc:/assets/pictures/" + name + ".svg" }))
    }
}
