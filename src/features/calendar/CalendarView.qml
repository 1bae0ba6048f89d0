import QtQuick
import Brisundal.Calendar
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

/** The month's track above the leaves of one week. It drops in from above. */
Item {
    id: view

    required property RewardCalendarManager dialog
    readonly property int stage: dialog.stage
    readonly property int monthLength: Math.max(1, dialog.gifts[dialog.gifts.length - 1].day)
    readonly property int week: Math.floor((dialog.weekDay - 1) / 7)
    readonly property bool turns: dialog.weekDay % 7 === 0 && dialog.weekDay < dialog.days.length ///< to the next week
    readonly property bool turned: turns && stage >= RewardCalendarManager.WeekTurned
    property int peeked: -1 ///< the gift that tells what is in it

    MouseArea {
        anchors.fill: parent
        enabled: view.stage <= RewardCalendarManager.DaysShown
        onClicked: view.dialog.hurried()
    }
    Plate {
        id: sheet
        objectName: "calendarSheet"
        x: (view.width - width) / 2
        y: (view.height - height) / 2 - away * 2000
        width: 1000
        height: 1330
        radius: 64
        ground: Ground { high: "#12909c"; low: "#0b6478"; rim: "#a5f3ec"; edge: "#06384c" }

        property real away: view.dialog.open ? 0 : 1
        Behavior on away { NumberAnimation { duration: sheet.away > 0.5 ? 1000 : 600; easing.type: sheet.away > 0.5 ? Easing.OutBack : Easing.InBack } }

        Ribbon { anchors.horizontalCenter: parent.horizontalCenter; y: -height / 2; text: Texts.of("calendar_title") }
        GameText { x: 48; y: 80; width: 904; height: 70; text: Texts.of("calendar_month", view.dialog.monthDay, view.monthLength) }
        GameProgress {
            id: track
            anchors { left: parent.left; leftMargin: 48 }
            y: 300
            width: 850
            height: 48
            text: ""
            glides: false
            ground: Theme.reward
            total: view.monthLength
            value: view.dialog.monthDay - (view.stage >= RewardCalendarManager.MonthAdvanced ? 0 : 1)
            Behavior on value { enabled: view.stage > RewardCalendarManager.Arriving; NumberAnimation { duration: 1000 } }
        }
        Repeater {
            model: view.dialog.gifts
            MonthDayItem {
                required property var modelData
                required property int index
                objectName: "monthGift" + index
                anchors { horizontalCenter: track.left; horizontalCenterOffset: track.endAt(day / view.monthLength) }
                y: 168
                day: modelData.day
                look: modelData.look
                gained: day === view.dialog.monthDay ? view.stage >= RewardCalendarManager.GiftGained : day < view.dialog.monthDay && modelData.opened
                opened: gained && (day < view.dialog.monthDay || view.stage >= RewardCalendarManager.GiftOpened)
                missed: day < view.dialog.monthDay && !modelData.opened
                onClicked: view.peeked = view.peeked === index ? -1 : index
            }
        }
        Item {
            y: 430
            width: parent.width
            height: 700
            clip: slide.running
            Row {
                anchors { left: parent.left; leftMargin: view.turned ? -sheet.width : 0 }
                Behavior on anchors.leftMargin { NumberAnimation { id: slide; duration: 2000; easing.type: Easing.InOutQuad } }
                Repeater {
                    model: view.turns ? 2 : 1
                    Flow {
                        id: row
                        required property int index
                        readonly property int before: 7 * (view.week + index) ///< days
                        width: sheet.width
                        opacity: slide.running || index === Number(view.turned) ? 1 : 0
                        padding: 40
                        spacing: Theme.gap
                        Repeater {
                            model: Math.min(7, view.dialog.days.length - row.before)
                            WeekDayItem {
                                required property int index
                                objectName: "day" + day
                                width: index === 6 ? 447 : 211
                                day: row.before + index + 1
                                cards: view.dialog.days[day - 1]
                                shown: view.stage >= (row.index ? RewardCalendarManager.WeekTurned : RewardCalendarManager.DaysShown)
                                settled: view.stage >= (row.index ? RewardCalendarManager.MonthAdvanced : RewardCalendarManager.DayCollected)
                                today: day === view.dialog.weekDay
                                gained: day < view.dialog.weekDay || today && view.stage >= RewardCalendarManager.DayCollected
                            }
                        }
                    }
                }
            }
        }
        Plate {
            objectName: "giftContent"
            visible: view.peeked >= 0
            anchors.horizontalCenter: parent.horizontalCenter
            y: 440
            width: 940
            height: 345
            ground: Theme.dialog
            GameText { y: 14; width: parent.width; height: 64; text: Texts.of("calendar_day", view.dialog.gifts[view.peeked]?.day ?? 0); color: Theme.highlight }
            Row {
                anchors { centerIn: parent; verticalCenterOffset: 26 }
                spacing: 70
                Repeater {
                    model: view.dialog.gifts[view.peeked]?.cards ?? []
                    ResourceItem { required property var modelData; card: modelData; size: 160; show3DDiceCover: true }
                }
            }
            BackArea { dialog: view.dialog; onClicked: view.peeked = -1; onBack: view.peeked = -1 }
        }
        GameText { x: 48; y: 1130; width: 904; height: 150; text: Texts.of("calendar_info"); scale: close.scale }
        CloseButton {
            id: close
            anchors { right: parent.right; rightMargin: -24; top: parent.top; topMargin: -48 }
            visible: scale > 0
            scale: view.stage === RewardCalendarManager.Done ? 1 : 0
            onClicked: view.dialog.dismiss()
            Behavior on scale { NumberAnimation { duration: 500; easing.type: Easing.OutBack } }
        }
    }
}
