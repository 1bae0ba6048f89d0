import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Practice

/** Before the lessons two characters play a round against each other, and then slide away. */
Item {
    id: view

    property var match
    property var tutorial: TutorialManager
    readonly property var show: tutorial.opening

    component Player: Item {
        id: player
        property string picture
        property int score
        property bool gains

        width: 400
        height: 560
        Picture { name: player.picture; size: 400; scale: player.gains ? 1.12 : 1; Behavior on scale { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutBack } } }
        Plate {
            ground: player.gains ? Theme.reward : Theme.neutral
            width: 260
            height: 130
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            GameText {
                anchors { fill: parent; margins: 12; bottomMargin: 24 }
                text: Texts.number(player.score)
                color: parent.ground.text
                font.pixelSize: Theme.huge
                wrapMode: Text.NoWrap
            }
        }
    }

    MouseArea { anchors.fill: parent; enabled: view.tutorial.opens }
    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: Theme.shade }
            GradientStop { position: 0.5; color: Theme.special.edge }
            GradientStop { position: 1; color: Theme.shade }
        }
        opacity: view.tutorial.opens ? 0.94 : 0
        Behavior on opacity { NumberAnimation { duration: Theme.quick } }
    }
    Item {
        width: parent.width
        height: parent.height
        x: view.tutorial.opens ? 0 : 1800
        visible: x < width
        Behavior on x { NumberAnimation { duration: 200; easing.type: Easing.InQuad } }

        Rays { size: 1800; anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter; verticalCenterOffset: -420 } }
        Column {
            anchors.centerIn: parent
            spacing: 60

            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: -10
                Player { picture: "tutor_laugh"; score: view.show.first; gains: view.show.gained && !view.show.second }
                Picture { name: "versus"; size: 190; y: 150 }
                Player { picture: "tutor_rival"; score: view.show.second; gains: view.show.second > 0 }
            }
            Row { // what was rolled, and what it earns
                anchors.horizontalCenter: parent.horizontalCenter
                height: 180
                spacing: 30
                opacity: view.show.gained > 0 ? 1 : 0
                Picture { name: view.show.rule; size: 180 }
                GameText {
                    height: parent.height
                    text: Texts.gain(view.show.gained)
                    color: Theme.highlight
                    font.pixelSize: Theme.giant
                    wrapMode: Text.NoWrap
                }
            }
            Plate {
                ground: Theme.paper
                width: 940
                height: hint.height + 110
                GameText {
                    id: hint
                    x: 50
                    y: 50
                    width: parent.width - 100
                    text: Texts.of(view.show.hint)
                    color: Theme.paper.text
                    fontSizeMode: Text.FixedSize
                }
            }
            GameButton {
                objectName: "opening next"
                anchors.horizontalCenter: parent.horizontalCenter
                width: 500
                ground: Theme.go
                text: Texts.of(view.show.button)
                onClicked: view.tutorial.onClickedButton()
            }
        }
    }
}
