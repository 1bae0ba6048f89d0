import QtQuick
import Brisundal.Data
import Brisundal.Mission

MissionInfoView {
    dialog: DailyMissionsInfoController { open: true }
    title: Texts.of("daily_mission_title_2")
    description: Texts.of("daily_mission_2", 5)
    progress: 2
    count: 5
}
