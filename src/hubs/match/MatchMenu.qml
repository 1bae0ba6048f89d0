import QtQuick
import Brisundal.Data
import Brisundal.Kit

/**
 * The match's menu, in which features offer what one may want during a match: each puts a `PopupRow` at "Match/Menu", which
 * gets the `menu` to close it: 10 chat, 20 tutorial, 30 giving up.
 */
Item {
    id: menu

    default property alias rows: popup.rows
    property bool offered: true
    property bool open: false
    property string hint ///< the key of what a bubble tells about the menu, for a moment

    function explain(key: string) { hint = key; telling.restart() }
    function react() { reaction.restart() }

    width: Theme.touch
    height: Theme.touch
    visible: offered && popup.offered.length
    onOpenChanged: if (open) hint = ""

    Item { // the bubble
        y: parent.height + 24
        width: 640
        height: 190
        transformOrigin: Item.TopLeft
        visible: scale > 0
        scale: menu.hint ? 1 : 0
        Behavior on scale { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutBack } }

        Rectangle {
            x: Theme.touch / 2 - width / 2
            y: -18
            width: 56
            height: 56
            rotation: 45
            color: Theme.paper.high
            border { width: 5; color: Theme.outline }
        }
        Plate {
            anchors.fill: parent
            ground: Theme.paper
            depth: 0
            GameText {
                anchors { fill: parent; margins: 24 }
                text: telling.key ? Texts.of(telling.key) : ""
                color: Theme.paper.text
            }
        }
    }
    PopupMenu {
        id: popup
        button: "matchMenu"
        picture: "settings"
        place: "Match/Menu"
        given: ({ menu: menu })
        leftwards: false
        open: menu.open
        onAsked: (open) => menu.open = open
    }
    SequentialAnimation {
        id: reaction
        NumberAnimation { target: popup; property: "scale"; to: 1.3; duration: Theme.quick; easing.type: Easing.OutQuad }
        NumberAnimation { target: popup; property: "scale"; to: 1; duration: Theme.calm; easing.type: Easing.OutBack }
    }
    SequentialAnimation {
        id: telling
        property string key
        onStarted: key = menu.hint
        PauseAnimation { duration: 5000 }
        ScriptAction { script: menu.hint = "" }
    }
}
