import QtQuick
import Brisundal.Data
import Brisundal.Journey
import Brisundal.Kit
import Brisundal.Menu

/** How far it is to the next tier, and what that brings. */
GoalCard {
    objectName: "journeyBar"
    implicitWidth: 576
    visible: !JourneyGates.complete
    text: Texts.of("journey")
    picture: MenuJourney.picture
    progress: MenuJourney.progress
    count: MenuJourney.span
    ground: Ground { high: "#0f7fb0"; low: "#0a5c94"; rim: "#8fe8ff"; edge: "#063a66" }
    onClicked: MenuJourney.showJourneyButtonAction()
}
