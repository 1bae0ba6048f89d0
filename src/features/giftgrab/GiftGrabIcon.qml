import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu
import Brisundal.Giftgrab

/** Golden, with the time, until the next round is free. */
RailIcon {
    objectName: "giftGrab"
    picture: "gift"
    ground: timeIsLeft ? Theme.reward : Theme.title
    caption: Texts.of("free")
    endTime: GiftGrab.freeAt
    endLabel: "gift_grab_timer_title"
    requiredLevel: UserData.level < GiftGrab.levelRequirement ? GiftGrab.levelRequirement : 0
    stirs: !locked && !timeIsLeft
    onClicked: GiftGrab.open()
    FlightTarget { resource: "giftGrab" }
}
