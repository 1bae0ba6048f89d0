import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu
import Brisundal.Race

RailIcon {
    id: icon

    property RaceEventMenuIcon entry: RaceEventMenuIcon { target: icon }

    objectName: "race"
    visible: entry.shown
    picture: "race_icon"
    ground: Theme.neutral
    caption: entry.label ? Texts.of(entry.label) : ""
    endTime: entry.countsTo
    count: entry.callout ? 1 : 0
    stirs: entry.callout
    onClicked: entry.onButtonClicked()
}
