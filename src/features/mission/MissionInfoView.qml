import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Mission

/** What today's mission asks for, how far it is, and how long it lasts. */
DialogFrame {
    id: view

    property string description: mission.description
    property int progress: mission.progress
    property int count: mission.count

    objectName: "missionInfo"
    title: mission.title
    closeButton: true

    Item {
        width: parent.width
        height: 340
        DailyMissionBar { id: mission }
        Rays { anchors.centerIn: parent; size: 520 }
        Picture { anchors.centerIn: parent; name: mission.picture; size: 320 }
    }
    GameText { width: parent.width; text: view.description; fontSizeMode: Text.FixedSize }
    GameProgress { width: parent.width; value: view.progress; total: view.count; text: Texts.of("daily_mission_slider_info", view.progress, view.count) }
    CountDownLabel { anchors.horizontalCenter: parent.horizontalCenter; targetTime: mission.endTime; label: "to_end" }
    GameButton { objectName: "ok"; width: parent.width; text: Texts.of("ok"); ground: Theme.go; onClicked: view.dialog.dismiss() }
}
