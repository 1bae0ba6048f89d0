import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu

/**
 * The way to a feature, on a rail of the home page or beside Play.
 *
 *     RailIcon { visible: piggy.active; picture: "piggy"; endTime: piggy.end; count: piggy.full ? 1 : 0; onClicked: piggy.open() }
 *
 * Its strip tells the level that unlocks it, or else the time that is left, or else its caption. A locked one still takes
 * taps, to say why. Now and then it stirs, but never together with another.
 */
Tappable {
    id: icon

    property string picture ///< one of the game's own
    property url source ///< or one that was downloaded
    property string caption
    property alias endTime: countDown.targetTime
    property string endLabel ///< the key of what comes then: a line above the time
    property int count ///< of news
    property bool locked: requiredLevel > 0
    property int requiredLevel ///< 0 once it is reached
    property Ground ground: Theme.panel
    property bool bare: false ///< its picture needs no disc
    property bool stirs: !locked
    readonly property bool timeIsLeft: countDown.running

    implicitWidth: 160
    implicitHeight: 150
    onPressed: Sound.play("Click")

    TimeCountDown { id: countDown }
    RailMotion {
        running: icon.stirs && icon.visible && !Dialogs.showing
        onPlay: stir.restart()
    }
    SequentialAnimation {
        id: stir
        NumberAnimation { target: art; property: "scale"; to: 1.18; duration: 140; easing.type: Easing.OutQuad }
        NumberAnimation { target: art; property: "rotation"; to: -12; duration: 90 }
        NumberAnimation { target: art; property: "rotation"; to: 10; duration: 130 }
        NumberAnimation { target: art; property: "rotation"; to: 0; duration: 110 }
        NumberAnimation { target: art; property: "scale"; to: 1; duration: 260; easing.type: Easing.OutBack }
    }

    contentItem: Item {
        Plate {
            id: disc
            visible: !icon.bare
            anchors.horizontalCenter: parent.horizontalCenter
            y: 8
            width: 120
            height: 124
            radius: 60
            depth: 8
            ground: icon.locked ? Theme.disabled : icon.ground
            sunk: icon.down ? 1 : 0
        }
        Picture {
            id: art
            anchors.horizontalCenter: parent.horizontalCenter
            y: (strip.visible ? 26 - strip.height / 2 : 12) + disc.surfaceY
            size: 108
            source: icon.picture ? "qrc:/assets/pictures/" + icon.picture + ".svg" : icon.source
            opacity: icon.locked ? 0.45 : 1
        }
        Picture {
            visible: icon.locked
            name: "lock"
            size: 64
            anchors.centerIn: art
        }
        RoundedBox {
            id: strip
            visible: label.text
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            width: Math.max(parent.width, lines.width + 16)
            height: ending.text ? 74 : 44
            radius: 22
            color: Theme.bar.low
            border { width: 3; color: disc.ground.rim }
            Column {
                id: lines
                anchors.centerIn: parent
                spacing: -6
                GameText {
                    id: ending
                    visible: text
                    anchors.horizontalCenter: parent.horizontalCenter
                    text: icon.endLabel && icon.timeIsLeft && !icon.locked ? Texts.of(icon.endLabel) : ""
                    color: label.color
                    font.pixelSize: 26
                }
                GameText {
                    id: label
                    anchors.horizontalCenter: parent.horizontalCenter
                    text: icon.requiredLevel > 0 ? Texts.of("level") + " " + Texts.number(icon.requiredLevel)
                        : icon.timeIsLeft ? countDown.text.replace(/ : /g, ":") : icon.caption
                    color: icon.timeIsLeft && !icon.locked ? Theme.highlight : Theme.text
                    font.pixelSize: 26
                }
            }
        }
        CountBadge {
            count: icon.locked ? 0 : icon.count
            anchors { right: parent.right; top: parent.top; topMargin: -4 }
        }
    }
}
