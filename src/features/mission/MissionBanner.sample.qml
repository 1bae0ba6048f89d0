import QtQuick
import Brisundal.Data
import Brisundal.Mission

Item {
    id: sample

    readonly property var card: ({ picture: "gem", amount: 10, layers: [], remoteKind: -1, label: "", copies: 1 })

    Column {
        anchors.centerIn: parent
        MissionBanner {
            title: Texts.of("daily_mission_title_1")
            percent: 50
            telling: 1
            marks: [30, 60, 100].map(percent => ({ percent, wheel: percent === 100, collected: percent < 50, card: sample.card }))
        }
        MissionBanner { title: Texts.of("daily_mission_title_2"); completed: true }
    }
}
