import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** How full the piggy is, with a mark from where it can be bought and one at its brim. */
Item {
    id: gauge

    required property var piggy

    function part(gems: int): real { return piggy.capacity > 0 ? Math.min(1, gems / piggy.capacity) : 0 }

    height: 140

    component Mark: Column {
        property int gems
        property string picture
        anchors { horizontalCenter: bar.left; horizontalCenterOffset: 30 + (bar.width - 60) * gauge.part(gems) }
        Picture { name: parent.picture; size: 84; anchors.horizontalCenter: parent.horizontalCenter }
        GameText { width: 130; height: 56; text: Texts.number(parent.gems); wrapMode: Text.NoWrap }
    }

    GameProgress {
        id: bar
        x: Theme.gap
        y: 12
        width: parent.width - 2 * x
        value: Math.max(0.06, gauge.part(gauge.piggy.gems))
        text: ""
        ground: gauge.piggy.gems >= gauge.piggy.minValue ? Theme.go : Theme.reward
    }
    Mark { gems: gauge.piggy.minValue; picture: gauge.piggy.gems >= gems ? "star" : "lock" }
    Mark { gems: gauge.piggy.capacity; picture: "gems_5" }
}
