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
    readonly property bool turned: stage >= RewardCalendarManager.WeekTurned && dialog.weekDay < dialog.days.length
    readonly property int week: Math.floor((dialog.weekDay - (turned ? 0 : 1)) / 7)
    property int peeked: -1 ///< the gift that tells what is in it

    Plate {
        id: sheet
        x: (view.width - width) / 2
        y: (view.height - height) / 2 - away * 2000
        width: 1000
        height: 1330
        radius: 64
        ground: Ground { high: "#12909c"; low: "#0b6478"; rim: "#a5f3ec"; edge: "#06384c" }

        property real away: view.dialog.open ? 0 : 1
        Behavior on away { NumberAnimation { duration: 600; easing.type: Easing.InOutBack } }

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
                anchors { horizontalCenter: track.left; horizontalCenterOffset: track.width * day / view.monthLength }
                y: 168
                day: modelData.day
                opened: day === view.dialog.monthDay ? view.stage >= RewardCalendarManager.GiftOpened : day < view.dialog.monthDay && modelData.opened
                missed: day < view.dialog.monthDay && !opened
                onClicked: view.peeked = view.peeked === index ? -1 : index
            }
        }
        ListView {
            y: 430
            width: parent.width
            height: 700
            orientation: ListView.Horizontal
            interactive: false
            cacheBuffer: 0
            clip: true
            model: Math.ceil(view.dialog.days.length / 7)
            currentIndex: view.week
            highlightRangeMode: ListView.StrictlyEnforceRange
            highlightMoveDuration: view.stage === RewardCalendarManager.WeekTurned ? 1500 : 0
            delegate: Flow {
                id: row
                required property int index
                width: sheet.width
                visible: index === view.week || view.stage === RewardCalendarManager.WeekTurned
                padding: 40
                spacing: Theme.gap
                Repeater {
                    model: Math.min(7, view.dialog.days.length - 7 * row.index)
                    WeekDayItem {
                        id: leaf
                        required property int index
                        width: index === 6 ? 447 : 211
                        day: 7 * row.index + index + 1
                        cards: view.dialog.days[day - 1]
                        today: day === view.dialog.weekDay
                        gained: day < view.dialog.weekDay || today && view.stage >= RewardCalendarManager.DayCollected
                        SequentialAnimation on scale {
                            running: view.stage === RewardCalendarManager.Arriving
                            alwaysRunToEnd: true
                            PropertyAction { value: 0 }
                            PauseAnimation { duration: 400 + 100 * leaf.index }
                            NumberAnimation { to: 1; duration: Theme.calm; easing.type: Easing.OutBack }
                        }
                    }
                }
            }
        }
        Plate {
            objectName: "giftContent"
            visible: view.peeked >= 0
            anchors.horizontalCenter: parent.horizontalCenter
            y: 430
            width: 920
            height: 290
            ground: Theme.dialog
            Row {
                anchors.centerIn: parent
                spacing: 70
                Repeater {
                    model: view.dialog.gifts[view.peeked]?.cards ?? []
                    ResourceItem { required property var modelData; card: modelData; size: 160 }
                }
            }
        }
        GameText { x: 48; y: 1130; width: 904; height: 150; text: Texts.of("calendar_info"); scale: close.scale }
        IconButton {
            id: close
            objectName: "close"
            anchors { right: parent.right; rightMargin: -24; top: parent.top; topMargin: -48 }
            picture: "close"
            ground: Theme.stop
            visible: scale > 0
            scale: view.stage === RewardCalendarManager.Done ? 1 : 0
            onClicked: view.dialog.dismiss()
            Behavior on scale { NumberAnimation { duration: 500; easing.type: Easing.OutBack } }
        }
    }
}
