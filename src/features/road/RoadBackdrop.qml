import QtQuick
import Brisundal.Kit
import Brisundal.Road

/** Sky, far hills and ground of the season that is in sight. The hills pass more slowly than the road. */
Item {
    id: backdrop

    property var seasons: []
    property real place ///< in the middle of the screen
    property real horizon
    readonly property int season: Math.max(0, seasons.findIndex((it, index) => nearest <= it.to || index === seasons.length - 1))
    readonly property int nearest: Math.ceil(place - 0.5)

    component Blend: GradientStop { Behavior on color { ColorAnimation { duration: 700 } } }

    Rectangle {
        width: parent.width
        height: backdrop.horizon
        gradient: Gradient {
            Blend { position: 0; color: RoadLands.of(backdrop.season).sky }
            Blend { position: 0.85; color: RoadLands.of(backdrop.season).haze }
        }
    }
    Repeater {
        model: backdrop.seasons
        Picture {
            required property int index
            required property var modelData
            readonly property real part: (backdrop.place - modelData.from + 1) / (modelData.to - modelData.from + 3)
            name: Math.abs(index - backdrop.season) <= 1 ? RoadLands.picture("land", index) : ""
            size: 1500
            asynchronous: true
            x: visible ? (backdrop.width - width) * Math.max(0, Math.min(1, part)) : 0
            y: backdrop.horizon - height + 4
            visible: opacity > 0
            opacity: index === backdrop.season ? 1 : 0
            Behavior on opacity { NumberAnimation { duration: 700 } }
        }
    }
    Rectangle {
        anchors { fill: parent; topMargin: backdrop.horizon }
        gradient: Gradient {
            Blend { position: 0; color: RoadLands.of(backdrop.season).high }
            Blend { position: 1; color: RoadLands.of(backdrop.season).low }
        }
    }
}
