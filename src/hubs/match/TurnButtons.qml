import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Match

/** To roll and to play, at the same places in every language. Only what is possible in a turn is there: at first just the roll, at last just the play. */
Item {
    id: buttons

    property var turn ///< a PlayerController
    property string notice ///< a text's key: whose turn it is, while there is nothing to press
    readonly property bool rolls: turn.rollOffer !== PlayerController.NoRoll
    readonly property bool plays: turn.rollCounter > 0
    readonly property real half: width / 2 - 10
    readonly property point rollPlace: Qt.point(x + rollButton.x + rollButton.width / 2, y + 24)
    readonly property point playPlace: Qt.point(x + playButton.x + playButton.width / 2, y + 24)

    component Slide: NumberAnimation { duration: 250; easing.type: Easing.OutBack }

    TurnNotice {
        visible: buttons.notice
        text: Texts.of(buttons.notice)
        anchors.centerIn: parent
    }
    RollButton {
        id: rollButton
        objectName: "roll"
        turn: buttons.turn
        visible: buttons.rolls
        width: buttons.plays ? buttons.half : 700
        height: parent.height
        x: buttons.plays ? 0 : (parent.width - 700) / 2
        Behavior on x { Slide { } }
        Behavior on width { Slide { } }
    }
    TurnButton {
        id: playButton
        objectName: "play"
        text: Texts.of("play")
        picture: "check"
        ground: Theme.go
        glows: enabled
        enabled: buttons.turn.canPlay
        visible: buttons.plays
        width: buttons.rolls ? buttons.half : 700
        height: parent.height
        x: buttons.rolls ? buttons.width - buttons.half : (parent.width - 700) / 2
        Behavior on x { Slide { } }
        Behavior on width { Slide { } }
        onClicked: buttons.turn.onClickPlay()
    }
}
