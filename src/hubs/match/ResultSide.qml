import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

/** One player on the result: portrait, name and score. The winner stands in a laurel. */
Item {
    id: side

    property var card
    property int score
    property bool winner
    property bool loser
    property bool expired
    property Ground ground
    property var booster ///< a BoosterCard
    property bool boosting ///< it goes from the portrait to the score

    width: 470
    height: parent.height
    scale: winner ? 1.06 : loser ? 0.88 : 1
    Behavior on scale { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutBack } }

    Picture {
        name: "laurel"
        size: 350
        anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: portrait.verticalCenter; verticalCenterOffset: 4 }
        scale: side.winner ? 1 : 0
        Behavior on scale { NumberAnimation { duration: 500; easing.type: Easing.OutBack } }
    }
    UserProfileItem {
        id: portrait
        card: side.card
        size: 190
        named: false
        anchors.horizontalCenter: parent.horizontalCenter
        y: 48
        AvatarBoosterEffect { booster: side.booster }
    }
    GameText {
        anchors { bottom: plate.top; bottomMargin: 10; horizontalCenter: parent.horizontalCenter }
        width: parent.width - 60
        height: 60
        text: side.card.name
        wrapMode: Text.NoWrap
        TextBacking { }
    }
    Plate {
        id: plate
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
        width: 340
        height: 140
        ground: side.expired ? Theme.stop : side.ground
        GameText {
            anchors { fill: parent; margins: 8; bottomMargin: 8 + parent.depth }
            text: Texts.number(side.score)
            font.pixelSize: Theme.giant
            wrapMode: Text.NoWrap
            style: Text.Outline
            styleColor: Theme.outline
        }
        Picture {
            visible: side.expired
            name: "clock"
            size: 100
            anchors { left: parent.right; leftMargin: -36; verticalCenter: parent.verticalCenter }
        }
    }
    BoosterBadge {
        property real flown: side.boosting ? 1 : 0
        multiplier: side.booster?.multiplier ?? -1
        disabled: side.boosting && side.loser
        size: 120
        x: (portrait.x - 90) * (1 - flown) + (plate.x - 84) * flown
        y: (portrait.y + 110) * (1 - flown) + (plate.y + 4) * flown
        scale: 1 + 0.8 * Math.sin(flown * Math.PI)
        Behavior on flown { NumberAnimation { duration: 700; easing.type: Easing.InOutCubic } }
    }
}
