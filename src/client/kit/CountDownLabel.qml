import QtQuick
import Brisundal.Kit

/**
 * The time left until a moment of the server's clock, behind a small clock; see TimeCountDown.
 *
 *     CountDownLabel { targetTime: offer.end; label: "to_end"; onFinished: offer.refresh() }
 */
RoundedBox {
    id: pill

    property alias targetTime: countDown.targetTime
    property alias label: countDown.label
    property alias picture: icon.name ///< of what runs out, where a clock doesn't tell
    property string endedText ///< without one the label goes when the time is over
    property int textSize: Theme.small

    signal finished

    visible: countDown.running || endedText
    implicitWidth: words.implicitWidth + height * 1.35
    implicitHeight: textSize * 1.75
    radius: height / 2
    color: Qt.alpha(Theme.outline, 0.8)

    TimeCountDown { id: countDown; onFinished: pill.finished() }
    Picture {
        id: icon
        name: "clock"
        size: pill.height * 0.8
        anchors { left: parent.left; leftMargin: pill.height * 0.1; verticalCenter: parent.verticalCenter }
    }
    GameText {
        id: words
        anchors { left: icon.right; right: parent.right; rightMargin: pill.height * 0.2 }
        height: parent.height
        text: countDown.text || pill.endedText
        font.pixelSize: pill.textSize
        wrapMode: Text.NoWrap
    }
}
