import QtQuick
import Brisundal.Tutorial

/** The way between two lessons, its end, and that of a replay. */
TutorialProgressView {
    id: sample

    readonly property var variants: ["first", "fourth", "reward", "replay"]
    property string variant

    dialog: TutorialProgress {
        open: true
        lesson: ({ first: 0, fourth: 3 })[sample.variant] ?? 4
        before: "new_tutorial_state_0" + (lesson + 1)
        after: replay ? "new_tutorial_end_state" : "new_tutorial_state_0" + (lesson + 2)
        replay: sample.variant === "replay"
    }
}
