import QtQuick
import Brisundal.Kit

/**
 * A player's card: portrait, name, level and clan. The player of this game always looks as they are now.
 *
 *     UserProfileItem { card: game.opponent; size: 200 }
 */
Item {
    id: item

    property var card ///< a PlayerCard
    property int size: 200 ///< of the portrait; the name stands below it
    property bool named: true
    property bool applyBattlePassToName: true

    readonly property var shown: card.me ? OwnPlayerCard.card : card

    width: size
    height: size + (named ? name.height + 8 : 0)

    Portrait {
        id: portrait
        card: item.shown
        width: item.size
        height: item.size
    }
    Picture {
        visible: name
        name: ClanLogos.getLogo(item.shown.clanLogo ?? -1)
        size: item.size * 0.34
        anchors { left: portrait.left; top: portrait.top; leftMargin: -size * 0.25; topMargin: -size * 0.25 }
    }
    LevelBadge {
        level: item.shown.level
        size: Math.max(44, item.size * 0.27)
        anchors { right: portrait.right; bottom: portrait.bottom; rightMargin: -size * 0.25; bottomMargin: -size * 0.1 }
    }
    GameText {
        id: name
        visible: item.named
        anchors { top: portrait.bottom; topMargin: 8; horizontalCenter: parent.horizontalCenter }
        width: parent.width * 1.2
        height: Math.max(70, item.size * 0.3)
        text: item.named ? item.shown.name : "" // else it would be made to fit for nobody
        color: item.shown.premium && item.applyBattlePassToName ? Theme.premium : Theme.text
        font.pixelSize: Math.max(Theme.small, item.size * 0.17)
        maximumLineCount: 2
        elide: Text.ElideRight
        Loader { // now and then a light runs through a golden name
            active: item.named && item.shown.premium && item.applyBattlePassToName
            sourceComponent: Item {
                id: light
                width: name.width * 0.15
                height: name.height
                clip: true
                visible: run.running
                GameText { // the same letters, white where the light is
                    x: -light.x
                    width: name.width
                    height: name.height
                    text: run.running ? name.text : ""
                    font: name.font
                    maximumLineCount: name.maximumLineCount
                    elide: name.elide
                }
                IdleMotion { pause: 4; running: name.visible; onPlay: run.restart() }
                NumberAnimation { id: run; target: light; property: "x"; from: -light.width; to: name.width; duration: 700 }
            }
        }
    }
}
