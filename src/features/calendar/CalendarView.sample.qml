import QtQuick
import Brisundal.Calendar

CalendarView {
    readonly property var variants: ["typical", "peeked", "turned"]
    property string variant

    function card(picture, amount) {
        return { picture, amount, layers: [], remoteKind: -1, remoteNumber: -1, label: "", copies: 1, chest: false }
    }

    peeked: variant === "peeked" ? 2 : -1
    dialog: RewardCalendarManager {
        open: true
        stage: RewardCalendarManager.Done
        weekDay: variant === "turned" ? 14 : 10
        monthDay: 17
        days: Array.from({ length: 28 }, (_, i) => i % 7 === 6 ? [card("gem", 1500), card("ticket", 3)] : [card(i % 2 ? "token_dice" : "gem", 5 + i)])
        gifts: [7, 14, 21, 28].map(day => ({ day, look: "calendar_gift_" + day / 7, opened: day === 7, cards: [card("gem", 50)] }))
    }
}
