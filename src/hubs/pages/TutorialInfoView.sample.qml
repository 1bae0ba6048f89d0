import QtQuick
import Brisundal.Pages

TutorialInfoView {
    dialog: TutorialInfoDialog {
        open: true
        title: "tutorial_video_player_title"
        sections: ["dice", "trophy", "gift", "gem"].map((picture, step) => ({ picture, text: "tip" + (step + 1), duration: 0.3 }))
        revealed: 5
        closable: true
    }
}
