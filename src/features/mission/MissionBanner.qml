import QtQuick
import Brisundal.Content
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu
import Brisundal.Mission

/** The mission of the day in the carousel, with its milestones on a slider. */
BannerCard {
    id: banner

    property string title: mission.title
    property alias marks: slider.marks
    property alias telling: slider.telling
    property real percent: MissionFlow.sliderValue
    property bool completed: MissionFlow.completed

    objectName: "missionBanner"
    ground: Theme.neutral
    onClicked: MissionFlow.showInfo()
    Behavior on percent {
        ParallelAnimation {
            NumberAnimation { duration: 500 }
            ScriptAction { script: pulse.restart() }
        }
    }

    DailyMissionBar { id: mission }
    Picture { name: "rays"; size: 420; opacity: 0.5; anchors.centerIn: hero }
    RemotePicture {
        id: hero
        visible: !banner.completed
        anchors.horizontalCenter: parent.horizontalCenter
        y: 120
        width: 260
        height: 260
        kind: AssetLoader.BannerMissionImage
        number: mission.title ? mission.missionId : ""
    }
    Picture { visible: banner.completed; anchors.centerIn: hero; anchors.verticalCenterOffset: 30; name: "victory"; size: 290 }
    GameText { x: 24; y: 10; width: parent.width - 48; height: 52; text: Texts.of("daily_mission"); color: Theme.highlight; font.pixelSize: Theme.small }
    GameText { x: 24; y: 50; width: parent.width - 48; height: 84; text: banner.title; font.pixelSize: Theme.large }
    GameText { visible: banner.completed; x: 24; y: 420; width: parent.width - 48; height: 130; text: Texts.of("daily_mission_done") }
    MissionTrack {
        id: slider
        parent: banner // on its face the marks would get no taps
        visible: !banner.completed
        anchors.horizontalCenter: parent.horizontalCenter
        y: 470
        width: 600
        height: 44
        glides: false
        lastPercent: marks[marks.length - 1]?.percent || 100
        total: lastPercent
        value: banner.percent
        text: ""

        Rectangle {
            id: bubble
            anchors { horizontalCenter: parent.left; horizontalCenterOffset: 60 + (slider.width - 120) * slider.ratio; top: parent.bottom }
            width: 150
            height: 52
            radius: 26
            color: Theme.paper.high
            border { width: 4; color: Theme.outline }
            GameText {
                anchors.fill: parent
                text: Texts.of("percent", Math.round(banner.percent * 100) / 100)
                color: Theme.paper.text
                font.pixelSize: Theme.tiny
                wrapMode: Text.NoWrap
            }
            NumberAnimation { id: pulse; target: bubble; property: "scale"; from: 1.4; to: 1; duration: 500; easing.type: Easing.InBack }
        }
    }
}
