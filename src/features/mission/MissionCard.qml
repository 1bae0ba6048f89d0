import QtQuick
import Brisundal.Menu
import Brisundal.Mission

/** The mission of the day, and how far it is done. */
GoalCard {
    visible: text
    enabled: false // it only tells
    picture: "calendar"
    text: mission.title
    progress: mission.progress
    count: mission.count

    DailyMissionBar { id: mission }
}
