import QtQuick
import Brisundal.Match
import Brisundal.Practice
import Brisundal.Tutorials

/** The match with lessons, as it opens. In "plays" it can be played. */
Item {
    id: sample

    readonly property var variants: ["begins", "gains", "plays"]
    property string variant: "plays"
    readonly property bool plays: variant === "plays"

    Component.onCompleted: if (plays) TutorialManager.showMatch()

    GameplayScene { visible: sample.plays; anchors.fill: parent }
    LessonOpeningView {
        visible: !sample.plays
        anchors.fill: parent
        tutorial: QtObject {
            readonly property bool opens: true
            readonly property var opening: sample.variant === "begins"
                ? { hint: "lesson_opening_1", button: "roll", rule: "", gained: 0, first: 0, second: 0 }
                : { hint: "lesson_opening_3", button: "play", rule: "five_of_a_kind", gained: 50, first: 25, second: 50 }
        }
    }
    TutorialOverlay { anchors.fill: parent }
}
