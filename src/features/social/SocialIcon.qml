import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu

/** Beside Play: the way to chats, friends and the club. */
RailIcon {
    objectName: "socialButton"
    visible: JourneyGates.social
    picture: "chat"
    caption: Texts.of("chat")
    count: MenuIndicators.counts[MenuIndicators.Social]
    stirs: count > 0
    onClicked: Routes.open("Menu/Social")

    FlightTarget { resource: "social" }
}
