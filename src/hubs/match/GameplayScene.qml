import QtQuick
import Brisundal.Kit
import Brisundal.Match

/** A match: both players, the score sheet, the dice and the two buttons of a turn. */
Item {
    id: scene
    objectName: "match"

    property var match: Match
    readonly property var turn: match.turn
    readonly property bool entered: match.state > Match.Opening ///< nothing hides the sheet any more

    readonly property int gap: 18
    readonly property real room: height - header.height - buttons.height - 4 * gap ///< for the sheet and the dice

    property alias hasBack: header.hasBack
    property alias menu: menu
    property alias menuRows: menu.rows

    /** The back key, when nobody else wants it. */
    function back() { match.back() }

    onEnteredChanged: if (entered) sheet.item?.pulseOpenCells()

    Item { // a still picture while dice move above it: it is painted anew only when something in it changes
        anchors.fill: parent
        layer { enabled: true; textureSize: LayerSize.of(width, height) }

        MatchHeader {
            id: header
            match: scene.match
            taken: menu.visible ? menu.width + 12 : 0
            width: parent.width
            height: 190
        }
        KindView {
            id: sheet
            match: scene.match
            view: scene.match.boardView
            x: 16
            y: header.height + 6
            width: parent.width - 32
            height: Math.max(Math.round(scene.room * 0.73), item?.leastHeight ?? 0)
        }
        DiceTray {
            id: tray
            turn: scene.turn
            x: 16
            y: sheet.y + sheet.height + 12 + scene.gap
            width: parent.width - 32
            height: buttons.y - y - scene.gap
        }
    }
    TurnButtons {
        id: buttons
        visible: !footer.item?.active && scene.match.state !== Match.Opening
        turn: scene.turn
        notice: scene.match.notice
        x: 24
        width: parent.width - 48
        height: 190
        anchors { bottom: parent.bottom; bottomMargin: 24 }
    }
    LastMovePanel {
        id: panel
        objectName: "last move"
        move: scene.match.lastMove
        x: 40
        y: header.height + 30
        width: parent.width - 80
        height: 380
    }
    Rectangle { // there is nothing to do on the board now
        anchors { fill: parent; topMargin: header.height }
        color: Theme.shade
        opacity: footer.item?.open ? 0.45 : 0
        Behavior on opacity { NumberAnimation { duration: Theme.calm } }
    }
    KindView {
        id: footer
        match: scene.match
        view: scene.match.footerView
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: parent.height - tray.y
    }
    QuorvoMoment { // the dice shine above its night
        id: quorvo
        anchors.fill: parent
    }
    DiceView {
        match: scene.match
        tray: tray
        sheet: sheet.item
        panel: panel
        source: header.opponentPlace
    }
    DiceSparks { id: sparks; tray: tray }
    Pointer {
        id: pointer
        readonly property int to: scene.turn.guidance
        readonly property int die: taps % scene.turn.dice.length ///< each in turn: which one to hold is the player's choice
        visible: !hint.visible && [PlayerController.GuideToRoll, PlayerController.GuideToDice, PlayerController.GuideToPlay].includes(to)
        place: to === PlayerController.GuideToDice ? tray.place(die, false) : to === PlayerController.GuideToPlay ? buttons.playPlace : buttons.rollPlace
        Behavior on place { enabled: pointer.taps > 0; PropertyAnimation { duration: Theme.quick; easing.type: Easing.OutQuad } }
    }
    KindView {
        match: scene.match
        view: scene.match.overlayView ?? ""
        anchors.fill: parent
    }
    MatchMenu { id: menu; offered: !scene.match.teaches; x: 176; y: 16; opacity: menu.open ? 1 : 1 - quorvo.darkness }
    RuleHint {
        id: hint
        board: scene.match.board
        anchors.fill: parent
        onOpenChanged: if (!open) scene.turn.pausePaying()
    }
    Opening {
        objectName: "opening"
        me: scene.match.me
        booster: scene.match.booster
        opponent: scene.match.opponent
        open: scene.match.state === Match.Opening
        onSeen: scene.match.onClickedOpening()
        anchors.fill: parent
        onOpenChanged: Sound.play(!open ? "SwishOut" : opponent.searching ? "SwishIn" : "FoundOpp")
    }

    Connections {
        target: scene.turn
        function onQuorvo() { quorvo.play() }
        function onFastQuorvo() { sparks.play() }
    }
    Connections {
        target: sheet.item
        enabled: !scene.match.teaches // another explains
        ignoreUnknownSignals: true // not every board has something to explain
        function onExplain(rule, row) { hint.show(rule, row) }
        function onExplainBonus(row) { hint.show(null, row) }
    }
}
