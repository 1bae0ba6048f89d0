import QtQuick
import Brisundal.Content
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards
import Brisundal.Tournaments

/** How a solo game ended: the score runs up under the player's picture, and a new best is crowned. */
Rectangle {
    id: view
    objectName: "solo result"

    required property var dialog ///< a PhysicalTournamentResult
    readonly property bool decided: dialog.decided
    readonly property bool crowned: decided && dialog.newBest

    opacity: dialog.open ? 1 : 0
    Behavior on opacity { NumberAnimation { duration: Theme.quick } }
    gradient: Gradient {
        GradientStop { position: scenery.height / view.height; color: look.low }
        GradientStop { position: 1; color: Qt.darker(look.edge, 1.5) }
    }

    ContentItem { id: pack; key: view.dialog.pack }
    PackGround { id: look; colors: pack.arrived ? pack.data : undefined }
    MouseArea { anchors.fill: parent }
    Image { // the tournament's own landscape, which melts into the ground
        id: scenery
        width: parent.width
        height: sheet.y + 200
        source: pack.files.background ?? ""
        fillMode: Image.PreserveAspectCrop
        opacity: view.dialog.gaveUp ? 0.45 : 1
        Rectangle {
            anchors.fill: parent
            gradient: Gradient {
                GradientStop { position: 0.6; color: Qt.alpha(look.low, 0) }
                GradientStop { position: 1; color: look.low }
            }
        }
    }
    Rays { anchors.centerIn: portrait; size: 1000; visible: view.crowned }
    Ribbon {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: portrait.top; bottomMargin: 190 }
        width: 860
        text: Texts.of(view.dialog.gaveUp ? "pht_end_match_surrender" : view.crowned ? "pht_end_match_new_score" : "solo_your_score")
    }
    Plate {
        id: sheet
        anchors { centerIn: parent; verticalCenterOffset: 110 }
        width: 860
        height: facts.height + 250
        radius: 64
        ground: Ground { high: look.low; low: look.edge; rim: look.rim; edge: Qt.darker(look.edge, 1.5) }

        Column {
            id: facts
            x: Theme.margin
            y: 200
            width: parent.width - 2 * x
            spacing: 20

            GameText {
                width: parent.width
                height: 250
                text: Texts.number(view.dialog.score)
                color: Theme.highlight
                font.pixelSize: 200
                style: Text.Outline
                styleColor: Theme.outline
            }
            Rectangle {
                visible: !view.dialog.gaveUp
                width: parent.width
                height: 110
                radius: height / 2
                color: Qt.alpha(Theme.outline, 0.5)
                Picture { name: "trophy"; size: 120; anchors { left: parent.left; leftMargin: 16; verticalCenter: parent.verticalCenter } }
                GameText {
                    anchors { fill: parent; leftMargin: 140; rightMargin: 140 }
                    text: Texts.of("pht_end_match_highscore") + ": " + Texts.number(view.dialog.highScore)
                    font.pixelSize: Theme.large
                    wrapMode: Text.NoWrap
                }
            }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: 50
                scale: view.decided ? 1 : 0
                Behavior on scale { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutBack } }
                Repeater {
                    model: view.dialog.rewards
                    ResourceItem { required property var modelData; card: modelData; amountPrefix: "+"; size: Math.min(180, 800 / view.dialog.rewards.length - 50) }
                }
            }
        }
    }
    UserProfileItem { id: portrait; card: view.dialog.me; size: 320; y: sheet.y - 220; anchors.horizontalCenter: parent.horizontalCenter }
    Picture {
        name: view.dialog.gaveUp ? "white_flag" : "crown"
        size: 190
        y: portrait.y - 150
        anchors.horizontalCenter: parent.horizontalCenter
        scale: view.crowned || view.dialog.gaveUp ? 1 : 0
        Behavior on scale { NumberAnimation { duration: 500; easing { type: Easing.OutBack; overshoot: 4 } } }
    }
    Slot {
        place: "Result/Piggy"
        given: ({ result: view, origin: portrait })
        y: portrait.y - 100
    }
    Slot {
        place: "Result/Pass"
        given: ({ result: view, origin: portrait })
        x: parent.width - width
        y: portrait.y - 100
    }
    Row {
        visible: view.decided
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 80 }
        spacing: 30
        GameButton { objectName: "leave"; width: 380; text: Texts.of("continue"); ground: Theme.neutral; onClicked: view.dialog.close() }
        EntranceButton { objectName: "replay"; visible: !view.dialog.firstGame; width: 560; enabled: view.dialog.canReplay; entrance: view.dialog.entrance; onClicked: view.dialog.onClickReplay() }
    }
}
