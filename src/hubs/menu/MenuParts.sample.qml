import QtQuick
import Brisundal.Kit
import Brisundal.Menu

/** What shows in the menu only now and then. */
Item {
    MissionCard { x: 60; y: 60; title: "Roll three sixes"; progress: 3; count: 10 }
    MissionCard { x: 500; y: 60; title: "Win five games with your clan"; progress: 10; count: 10 }
    GoldenTicketIcon { anchors { left: parent.left; leftMargin: 60; top: parent.top; topMargin: 300 } endDate: new Date(Date.now() + 5.5e6) }
    MenuPopup {
        anchors { right: parent.right; rightMargin: 76; top: parent.top; topMargin: 300 }
        open: true
        entries: [
            { text: "tutorial", picture: "question" },
            { text: "collectables", picture: "album" },
            { text: "setting", picture: "settings" },
            { text: "support", picture: "support" }
        ]
    }
    Repeater {
        model: ["rewards_info", "tournaments_info", "clan_menu_bubble_info"]
        HintBubble {
            required property int index
            required property string modelData
            y: 1300 + 220 * index
            width: parent.width
            text: modelData
            arrowX: 108 + 324 * index
        }
    }
}
