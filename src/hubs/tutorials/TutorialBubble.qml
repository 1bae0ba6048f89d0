import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Tutorials

/** The tutorials' character beside its speech bubble. The button shows once the player can have read what it says. */
Item {
    id: bubble

    property string text ///< its key
    property var icons: []
    property int mood: 1 ///< a TutorialStep::Mood
    property string button
    property bool canTapToNext: false

    signal clicked

    readonly property var pictures: ["tutor_normal", "tutor_laugh", "tutor_awe"]

    /** The words, with pictures among them. */
    function withIcons(words: string): string {
        const letters = words.replace(/&/g, "&amp;").replace(/</g, "&lt;")
        return icons.reduce((text, icon, index) =>
            text.replace("{" + index + "}", `<img src="qrc:/assets/pictures/${icon}.svg" width="64" height="64" align="middle">`), letters)
    }

    height: Math.max(character.height - 40, speech.height)
    onTextChanged: appear.restart()

    Rectangle { // the bubble's tail
        width: 60
        height: 60
        rotation: 45
        color: Theme.paper.low
        border { width: 5; color: Theme.outline }
        anchors { horizontalCenter: speech.left; bottom: speech.bottom; bottomMargin: 96 }
        scale: speech.scale
    }
    Plate {
        id: speech
        anchors { right: parent.right; bottom: parent.bottom }
        width: parent.width - character.width + 40
        height: words.height + (next.visible || bubble.button ? next.height + 20 : 0) + 2 * 40 + depth
        ground: Theme.paper
        depth: 8

        GameText {
            id: words
            x: 44
            y: 40
            width: parent.width - 2 * x
            text: bubble.icons.length ? bubble.withIcons(Texts.of(bubble.text)) : bubble.text ? Texts.of(bubble.text) : ""
            textFormat: bubble.icons.length ? Text.StyledText : Text.PlainText
            color: Theme.paper.text
            fontSizeMode: Text.FixedSize
        }
        GameButton {
            id: next
            objectName: "tutorial next"
            visible: bubble.canTapToNext && bubble.button
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 30 }
            ground: Theme.go
            text: bubble.button ? Texts.of(bubble.button) : ""
            textSize: Theme.normal
            onClicked: bubble.clicked()
        }
    }
    Picture {
        id: character
        name: bubble.pictures[bubble.mood] ?? bubble.pictures[0]
        size: 340
        anchors { left: parent.left; leftMargin: -16; bottom: parent.bottom }
        transformOrigin: Item.Bottom
    }
    SequentialAnimation {
        id: appear
        ParallelAnimation {
            NumberAnimation { target: speech; property: "scale"; from: 0.8; to: 1; duration: Theme.quick; easing.type: Easing.OutBack }
            NumberAnimation { target: character; property: "scale"; from: 0.85; to: 1; duration: Theme.calm; easing { type: Easing.OutBack; overshoot: 3 } }
        }
    }
}
