import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** A racer's lane: their card, and their airplane on its way to the chequered line, with the score in tow. */
Item {
    id: lane

    property var racer ///< card, from, score and medal
    property int colour ///< from 0
    property int winScore
    property real flightTime ///< seconds
    property real score ///< as it is shown right now
    readonly property bool flying: flight.running
    readonly property real way: Math.max(0, Math.min(1, score / Math.max(1, winScore)))

    signal cardClicked

    onRacerChanged: Qt.callLater(fly)

    function fly() {
        flight.stop()
        score = racer.from
        if (racer.from !== racer.score) flight.start()
    }

    NumberAnimation { id: flight; target: lane; property: "score"; to: lane.racer.score; duration: 1000 * lane.flightTime }
    IdleMotion { pause: 3 + 0.7 * lane.colour; onPlay: bob.restart() }
    SequentialAnimation {
        id: bob
        NumberAnimation { target: airplane; property: "rotation"; to: -4; duration: 350; easing.type: Easing.InOutSine }
        NumberAnimation { target: airplane; property: "rotation"; to: 3; duration: 500; easing.type: Easing.InOutSine }
        NumberAnimation { target: airplane; property: "rotation"; to: 0; duration: 350; easing.type: Easing.InOutSine }
    }

    Rectangle {
        visible: lane.racer.card.me
        anchors { fill: parent; margins: 4; leftMargin: 10; rightMargin: 10 }
        radius: Theme.radius
        color: Qt.alpha(Theme.paper.low, 0.4)
        border { width: 8; color: Theme.reward.high }
    }
    Row { // the rope that parts the lanes
        anchors { right: parent.right; top: parent.bottom; topMargin: -8 }
        Repeater { model: 4; Picture { name: "race_rope"; size: lane.width / 4 } }
    }
    Rectangle { // the trail
        anchors { left: card.right; right: tow.horizontalCenter; verticalCenter: tow.verticalCenter }
        height: 14
        radius: 7
        color: Qt.alpha("white", 0.7)
    }
    Rectangle {
        id: tow
        anchors { left: card.right; leftMargin: lane.way * (lane.width - card.width - 450); verticalCenter: parent.verticalCenter }
        anchors.verticalCenterOffset: 8
        width: 156
        height: 68
        radius: 18
        color: Theme.paper.low
        border { width: 4; color: Theme.outline }
        Rectangle { anchors { left: parent.right; verticalCenter: parent.verticalCenter } width: 40; height: 4; color: Theme.outline }
        Picture { name: "token_race"; size: 52; anchors { left: parent.left; leftMargin: 8; verticalCenter: parent.verticalCenter } }
        GameText {
            objectName: "score"
            anchors { fill: parent; leftMargin: 60; rightMargin: 8 }
            text: Texts.number(Math.floor(lane.score))
            color: Theme.paper.text
            wrapMode: Text.NoWrap
        }
    }
    Item {
        id: airplane
        anchors { left: tow.right; leftMargin: 4; verticalCenter: parent.verticalCenter }
        width: 250
        height: 250
        Avatar { layers: (lane.racer.card.me ? OwnPlayerCard.card : lane.racer.card).layers; x: 75; y: 30; width: 100; height: 100 }
        Picture { name: "race_plane_" + (1 + lane.colour % 5); size: 250; mirror: Texts.rightToLeft }
    }
    Tappable {
        id: card
        objectName: lane.racer.card.me ? "ownCard" : "racerCard"
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        width: 220
        height: 184
        onClicked: lane.cardClicked()
        UserProfileItem { anchors.horizontalCenter: parent.horizontalCenter; y: 4; card: lane.racer.card; size: 120; named: false }
        Rectangle {
            anchors { left: parent.left; right: parent.right; leftMargin: 18; rightMargin: 10 }
            y: 128
            height: name.lineCount > 1 ? name.height : 50
            radius: Theme.radiusSmall
            color: Qt.alpha(Theme.outline, 0.8)
            NameText {
                id: name
                anchors.centerIn: parent
                width: parent.width - 16
                height: 66
                text: lane.racer.card.me ? Texts.of("race_you") : lane.racer.card.name
                color: lane.racer.card.me || lane.racer.card.premium ? Theme.highlight : Theme.text
                font.pixelSize: Theme.tiny
                lineHeight: 0.75
            }
        }
    }
    Picture {
        name: lane.racer.medal > 0 ? "medal_" + lane.racer.medal : ""
        size: 130
        // Behind an airplane that is far ahead, else before it.
        anchors { left: card.right; leftMargin: lane.way > 0.4 ? 0 : 600; verticalCenter: parent.verticalCenter }
        scale: lane.flying ? 0 : 1
        Behavior on scale { id: move; NumberAnimation { duration: move.targetValue ? Theme.calm : 0; easing.type: Easing.OutBack } }
    }
}
