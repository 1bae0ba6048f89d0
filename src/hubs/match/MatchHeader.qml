import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** Over the score sheet: the way out, both players with their totals, and how far the match is. It never mirrors. */
Item {
    id: header

    property var match
    readonly property Item opponentPlace: opponent
    property bool hasBack: true ///< or another has that corner
    property real taken: 0 ///< by the menu, beside the way out: both sides make room
    readonly property int round: {
        const rules = match.board.rules
        let mine = 0, theirs = 0
        for (let i = 0; i < rules.length; ++i) {
            if (rules[i].score >= 0) ++mine
            if (rules[i].opponentScore >= 0) ++theirs
        }
        const isAlone = match.namesRules || match.quits // against a score, or a game that is over
        return Math.min((isAlone ? mine : Math.min(mine, theirs)) + 1, rules.length)
    }

    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    IconButton {
        objectName: "back"
        visible: header.hasBack && (header.match.canLeave ?? true)
        enabled: !header.match.backLocked
        picture: "home"
        x: 16
        y: 16
        onClicked: header.match.back()
    }
    HeaderSide {
        id: me
        objectName: "player"
        player: header.match.me
        booster: header.match.booster
        x: 180 + header.taken
        y: 12
        width: 390 - header.taken / 2
        height: header.height - 28
    }
    HeaderSide {
        id: opponent
        objectName: "opponent"
        player: header.match.opponent
        ground: Theme.special
        turned: true
        x: header.width - width - 20
        y: 12
        width: me.width
        height: header.height - 28
        onPressed: Sound.play("Click")
        onClicked: header.match.onClickedAvatar()
    }
    GameText { // the round
        x: me.x + me.width + 8
        y: 108
        width: opponent.x - x - 8
        height: 60
        text: Texts.digits(header.round + "/" + header.match.board.rules.length)
        color: Theme.textSoft
        font.pixelSize: Theme.small
        wrapMode: Text.NoWrap
    }
    Picture { // it points at whoever is on turn
        name: "play"
        size: 64
        x: (me.x + me.width + opponent.x - width) / 2
        y: 40
        visible: me.onTurn || opponent.onTurn
        rotation: me.onTurn ? 180 : 0
        Behavior on rotation { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutBack } }
    }
}
