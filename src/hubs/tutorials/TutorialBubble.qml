import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The tutorials' character beside its speech bubble. The button shows once the player can have read what it says. */
Item {
    id: bubble

    property string text ///< its key
    property string words: text ? Texts.of(text) : ""
    property int letters: -1 ///< so many of them show, while they are being typed
    property var icons: []
    property var layers: [] ///< of an avatar that speaks in the character's place
    property int mood: 1 ///< a TutorialStep::Mood
    property string button
    property bool canTapToNext: false

    signal clicked

    readonly property var pictures: ["tutor_normal", "tutor_laugh", "tutor_awe"]

    function plain(words: string): string { return words.replace(/&/g, "&amp;").replace(/</g, "&lt;") }

    /** The words, with pictures among them, or with those hidden that are still to be typed: none moves. */
    function styled(): string {
        if (letters >= 0) return plain(words.slice(0, letters)) + `<font color="transparent">${plain(words.slice(letters))}</font>`
        return icons.reduce((text, icon, index) =>
            text.replace("{" + index + "}", `<img src="qrc:/assets/pictures/${icon}.svg" width="64" height="64" align="middle">`), plain(words))
    }

    height: Math.max(character.height - 40, speech.height)
    onTextChanged: appear.restart()

    Plate {
        id: speech
        anchors { right: parent.right; bottom: parent.bottom }
        width: parent.width - character.width + 40
        height: label.height + (next.visible || bubble.button ? next.height + 20 : 0) + 2 * 40 + depth
        ground: Theme.paper
        depth: 8

        Item { // the tail. No more of it than sticks out, or the rest would show through while the bubble fades
            anchors { right: parent.left; bottom: parent.bottom; bottomMargin: Math.min(80, (parent.height - height) / 2) }
            width: 45
            height: 90
            clip: true
            Rectangle {
                width: 60
                height: 60
                rotation: 45
                color: Theme.paper.low
                border { width: 5; color: Theme.outline }
                anchors { horizontalCenter: parent.right; verticalCenter: parent.verticalCenter }
            }
        }
        GameText {
            id: label
            readonly property bool isStyled: bubble.icons.length > 0 || bubble.letters >= 0
            x: 44
            y: 40
            width: parent.width - 2 * x
            text: isStyled ? bubble.styled() : bubble.words
            textFormat: isStyled ? Text.StyledText : Text.PlainText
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
            awaited: true
            onClicked: bubble.clicked()
        }
    }
    Picture {
        id: character
        name: bubble.layers.length ? "" : bubble.pictures[bubble.mood] ?? bubble.pictures[0]
        size: 340
        anchors { left: parent.left; leftMargin: -16; bottom: parent.bottom }
        transformOrigin: Item.Bottom
        Avatar { layers: bubble.layers; anchors { fill: parent; margins: 10 } }
    }
    IdleMotion { pause: 2.5; running: bubble.visible; onPlay: sway.restart() }
    SequentialAnimation {
        id: sway
        NumberAnimation { target: character; property: "rotation"; to: -6; duration: 200; easing.type: Easing.OutQuad }
        NumberAnimation { target: character; property: "rotation"; to: 6; duration: 300; easing.type: Easing.InOutQuad }
        NumberAnimation { target: character; property: "rotation"; to: 0; duration: 250; easing.type: Easing.InQuad }
    }
    SequentialAnimation {
        id: appear
        ParallelAnimation {
            NumberAnimation { target: speech; property: "scale"; from: 0.8; to: 1; duration: Theme.quick; easing.type: Easing.OutBack }
            NumberAnimation { target: character; property: "scale"; from: 0.85; to: 1; duration: Theme.calm; easing { type: Easing.OutBack; overshoot: 3 } }
        }
    }
}
