import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** How the piggy works, told one step after the other. */
Column {
    id: steps

    signal understood

    component Late: SequentialAnimation {
        property int turn
        property Item item
        running: steps.visible
        PropertyAction { target: item; property: "opacity"; value: 0 }
        PauseAnimation { duration: turn * Theme.calm }
        NumberAnimation { target: item; property: "opacity"; to: 1; duration: Theme.calm }
    }

    spacing: 36

    Repeater {
        model: ["dice", "piggy_half", "gem_shop3"]
        Row {
            id: step
            required property int index
            required property string modelData
            spacing: Theme.gap
            Picture { name: step.modelData; size: 240 }
            GameText { width: steps.width - 264; height: 240; horizontalAlignment: Text.AlignLeft; text: Texts.of("piggy_step_" + (step.index + 1)) }
            Late { turn: step.index; item: step }
        }
    }
    GameButton {
        id: ok
        objectName: "ok"
        anchors.horizontalCenter: parent.horizontalCenter
        width: 420
        ground: Theme.go
        text: Texts.of("ok")
        onClicked: steps.understood()
        Late { turn: 3; item: ok }
    }
}
