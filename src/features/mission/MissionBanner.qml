import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu
import Brisundal.Mission

/** The mission of the day in the carousel, with its milestones on a slider. */
BannerCard {
    id: banner

    property string title: mission.title
    property var marks: MissionFlow.marks
    property real percent: MissionFlow.sliderValue
    property bool completed: MissionFlow.completed
    property int telling: -1 ///< the gift whose bubble shows

    objectName: "missionBanner"
    ground: Theme.neutral
    onClicked: { telling = -1; MissionFlow.showInfo() }
    Behavior on percent { NumberAnimation { duration: 500 } }

    DailyMissionBar { id: mission }
    Connections {
        target: MissionFlow
        function onReached(milestone) { stones.itemAt(milestone)?.cheer() }
    }

    Picture { name: "rays"; size: 420; opacity: 0.5; anchors.centerIn: hero }
    Picture { id: hero; anchors.horizontalCenter: parent.horizontalCenter; y: 150; name: banner.completed ? "victory" : mission.picture; size: 230 }
    GameText { x: 24; y: 14; width: parent.width - 48; height: 52; text: Texts.of("daily_mission"); color: Theme.highlight; font.pixelSize: Theme.small }
    GameText { x: 24; y: 60; width: parent.width - 48; height: 90; text: banner.title; font.pixelSize: Theme.large }
    GameText { visible: banner.completed; x: 24; y: 400; width: parent.width - 48; height: 140; text: Texts.of("daily_mission_done") }
    GameProgress {
        id: slider
        parent: banner // on its face the marks would get no taps
        visible: !banner.completed
        anchors { left: parent.left; leftMargin: 48 }
        y: 480
        width: 580
        glides: false
        total: 100
        value: banner.percent
        text: Texts.digits(Math.round(banner.percent * 100) / 100 + " %")

        Repeater {
            id: stones
            model: banner.marks
            MissionMark {
                required property var modelData
                required property int index
                objectName: "milestone" + index
                anchors { horizontalCenter: slider.left; horizontalCenterOffset: slider.width * modelData.percent / 100 }
                y: -124
                shown: modelData
                telling: banner.telling === index
                onClicked: {
                    if (modelData.wheel) return MissionFlow.showWheel(index)
                    Sound.play(telling ? "SwishOut" : "SwishIn")
                    banner.telling = telling ? -1 : index
                }
            }
        }
    }
}
