import QtQuick
import Brisundal.Data
import Brisundal.Journey
import Brisundal.Kit
import Brisundal.Menu
import Brisundal.Rewards

/** How far it is to the next tier, and what that brings. */
GoalCard {
    id: view
    objectName: "journeyBar"

    property var bar: MenuJourneyVisual

    implicitWidth: 576
    visible: !JourneyGates.complete
    enabled: !bar.hasMainTutorial
    text: Texts.of("journey")
    progress: bar.progress
    count: bar.span
    ground: SeaGround { }
    onClicked: MenuJourney.showJourneyButtonAction()

    Picture {
        id: icon
        name: view.done ? "" : "journey_bubble"
        size: 112
        y: view.down ? 18 : 10
        anchors { left: parent.left; leftMargin: 10 }
        ResourceItem { visible: !view.done; card: view.bar.reward; labelled: false; size: 88; anchors.centerIn: parent }
        FlightTarget { resource: "journey" }
    }
    IdleMotion { pause: 5; running: view.visible && view.enabled && !Dialogs.showing; onPlay: pulse.restart() }
    SequentialAnimation {
        id: pulse
        NumberAnimation { target: icon; property: "scale"; to: 1.08; duration: 500; easing.type: Easing.InOutSine }
        NumberAnimation { target: icon; property: "scale"; to: 1; duration: 500; easing.type: Easing.InOutSine }
    }
}
