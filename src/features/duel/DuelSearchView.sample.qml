import QtQuick
import Brisundal.Match

DuelSearchView {
    id: sample

    readonly property var variants: ["searching", "asking", "found"]
    property string variant: "searching"
    readonly property bool found: variant === "found"

    SampleMatch { id: match; variant: sample.variant === "searching" ? "opening" : "long" }
    dialog: QtObject {
        property bool open: true
        property var table: ({ name: sample.found ? "duel_table_1" : "duel_table_3", picture: sample.found ? "duel_table_1" : "duel_table_3", multiplier: sample.found ? 1 : 3 })
        property var me: match.me
        property var rival: match.opponent
        property int answerTime: sample.variant === "asking" ? 60 : 0
        property int secondsSearched: sample.found ? -1 : 7
        property bool cancellable: !sample.found
        function cancelMatch() { }
    }
}
