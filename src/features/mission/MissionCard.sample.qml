import QtQuick
import Brisundal.Mission

Item {
    MissionCard { x: 24; y: 60; text: "Roll three sixes"; progress: 3; count: 10 }
    MissionCard { x: 552; y: 60; text: "Win five games with your clan"; progress: 10; count: 10 }
}
