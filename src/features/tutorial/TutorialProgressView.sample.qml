import QtQuick
import Brisundal.Tutorial

/** The way between two lessons, its end, and that of a replay. */
TutorialProgressView {
    id: sample

    readonly property var variants: ["first", "fourth", "reward", "replay"]
    property string variant
    readonly property int over: ({ first: 0, fourth: 3 })[variant] ?? 4

    dialog: TutorialProgress {
        open: true
        lesson: sample.over
        before: "new_tutorial_state_0" + (sample.over + 1)
        after: sample.variant === "replay" ? "new_tutorial_end_state" : "new_tutorial_state_0" + (sample.over + 2)
        replay: sample.variant === "replay"
    }
}
