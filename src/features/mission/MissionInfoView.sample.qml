import QtQuick
import Brisundal.Data
import Brisundal.Mission

MissionInfoView {
    dialog: DailyMissionsInfoController { open: true }
    title: Texts.of("daily_mission_title_2")
    description: Texts.of("daily_mission_2", 5)
    progress: 2
    count: 5
    marks: [40, 70, 100].map(percent => ({ percent, wheel: percent === 100, collected: percent < 50, card: { picture: "gem", amount: 10, layers: [], remoteKind: -1, label: "", copies: 1 } }))
}
