import QtQuick
import Brisundal.Menu
import Brisundal.Mission

/** The mission of the day, and how far it is done. */
GoalCard {
    objectName: "mission"
    visible: text
    picture: "calendar"
    text: mission.title
    progress: mission.progress
    count: mission.count
    onClicked: MissionFlow.showInfo()

    DailyMissionBar { id: mission }
}
