import QtQuick
import Brisundal.Kit
import Brisundal.Menu
import Brisundal.Mission

/** The mission of the day, and how far it is done. */
GoalCard {
    id: card
    objectName: "mission"
    visible: text
    picture: "calendar"
    text: mission.title
    progress: mission.progress
    count: mission.count
    onClicked: MissionFlow.showInfo()

    DailyMissionBar { id: mission }
    FlightTarget { resource: "dailyMission" }
    Connections {
        target: MissionFlow
        function onReached() { cheer.restart() }
    }
    NumberAnimation { id: cheer; target: card; property: "scale"; from: 1.25; to: 1; duration: 900; easing.type: Easing.OutBounce }
}
