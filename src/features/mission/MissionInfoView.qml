import QtQuick
import Brisundal.Content
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Mission

/** What today's mission asks for, how far it is, what it pays, and how long it lasts. */
DialogFrame {
    id: view

    property string description: mission.description
    property int progress: mission.progress
    property int count: mission.count
    property alias marks: track.marks

    objectName: "missionInfo"
    title: mission.title
    closeButton: true
    showSound: "LoadingIn"
    hideSound: "LoadingOut"

    GameText { width: parent.width; text: view.description; fontSizeMode: Text.FixedSize }
    Item {
        width: parent.width
        height: 360
        DailyMissionBar { id: mission }
        Rays { anchors.centerIn: parent; size: 560 }
        RemotePicture { anchors.centerIn: parent; width: 460; height: 460; kind: AssetLoader.MissionImage; number: mission.title ? mission.missionId : "" }
    }
    Item {
        width: parent.width
        height: 160
        MissionTrack {
            id: track
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            value: view.progress
            total: view.count
            text: Texts.of("daily_mission_slider_info", view.progress, view.count)
        }
    }
    CountDownLabel {
        anchors.horizontalCenter: parent.horizontalCenter
        targetTime: mission.endTime
        label: "to_end"
        onFinished: view.dialog.dismiss() // makes way for the next mission
    }
    GameButton { objectName: "ok"; width: parent.width; text: Texts.of("ok"); ground: Theme.go; onClicked: view.dialog.dismiss() }
}
