import QtQuick
import Brisundal.Kit

/** One step of a dialog about the phone: a picture, a few words, and below them what is declared in it. */
Column {
    id: step

    property string picture
    property string words
    property bool alarming: false

    width: parent.width
    spacing: Theme.gap

    Picture {
        name: step.picture
        size: 220
        anchors.horizontalCenter: parent.horizontalCenter
        Rays { z: -1; size: 460; turning: false; anchors.centerIn: parent }
    }
    GameText { width: parent.width; height: 190; text: step.words; color: step.alarming ? Theme.bad : Theme.text }
}
