import QtQuick
import Brisundal.Data
import Brisundal.Race

Item {
    Row {
        anchors.centerIn: parent
        spacing: 24
        RaceIcon { visible: true; caption: Texts.of("RaceEventJoin"); count: 1 }
        RaceIcon { visible: true; endTime: new Date(Date.now() + 5.5e6) }
        RaceIcon { visible: true; caption: Texts.of("finish_game") }
        RaceIcon { visible: true; caption: Texts.of("view") }
        RaceIcon { visible: true; caption: Texts.of("get_reward"); count: 1 }
    }
}
