import QtQuick
import Brisundal.Journey

Item {
    Column {
        anchors.centerIn: parent
        spacing: 40
        Repeater {
            model: [["gift", 0, 2], ["gem", 1, 2], ["cup_3", 11, 12], ["piggy", 1, 1]]
            JourneyBar {
                required property var modelData
                visible: true
                bar: ({ reward: { picture: modelData[0], layers: [], remoteKind: -1, remoteNumber: -1, amount: 0, label: "", copies: 1 },
                    progress: modelData[1], span: modelData[2], hasMainTutorial: false })
            }
        }
    }
}
