import QtQuick
import Brisundal.Content
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards
import Brisundal.Tournaments

/** How a solo game ended: the score runs up beside the player's picture, and a new best is crowned. */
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
        height: title.y + 400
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

    // ---- its hero, who is as glad as the player or consoles them
    Rays { anchors.centerIn: hero; size: 1300; opacity: view.crowned ? 0.8 : 0.3; turning: view.crowned }
    Loader { // made after the view has opened, while the score runs up
        id: confetti
        readonly property bool thrown: view.crowned && status === Loader.Ready
        active: view.dialog.newBest && view.opacity === 1
        anchors.fill: parent
        sourceComponent: Confetti { }
        onThrownChanged: if (thrown) item.burst()
    }
    Picture {
        id: hero
        name: view.dialog.gaveUp ? "defeat" : pack.files.hero ?? (view.dialog.newBest ? "victory" : "empty_games")
        size: Math.min(620, view.height * 0.28)
        anchors.horizontalCenter: parent.horizontalCenter
        y: title.y - height + 20
        transformOrigin: Item.Bottom
        IdleMotion { pause: 3; running: view.decided && !view.dialog.gaveUp; onPlay: hop.restart() }
        SequentialAnimation {
            id: hop
            NumberAnimation { target: hero; property: "scale"; to: 1.06; duration: 160; easing.type: Easing.OutQuad }
            NumberAnimation { target: hero; property: "scale"; to: 1; duration: 400; easing.type: Easing.OutBounce }
        }
    }
    Ribbon {
        id: title
        anchors.horizontalCenter: parent.horizontalCenter
        y: (buttons.y - sheet.height - height + hero.height) / 2 - 10
        width: 760
        scale: 1.15
        text: Texts.of(view.dialog.gaveUp ? "pht_end_match_surrender" : view.crowned ? "pht_end_match_new_score" : "solo_your_score")
    }

    // ---- the player and the score
    Plate {
        id: sheet
        anchors { top: title.bottom; topMargin: 20; horizontalCenter: parent.horizontalCenter }
        width: 960
        height: facts.height + 2 * Theme.margin + depth
        radius: 64
        ground: Ground { high: look.low; low: look.edge; rim: look.rim; edge: Qt.darker(look.edge, 1.5) }

        Column {
            id: facts
            x: Theme.margin
            y: Theme.margin
            width: parent.width - 2 * x
            spacing: 30

            Item {
                width: parent.width
                height: 320
                Picture {
                    name: view.dialog.newBest ? "laurel" : ""
                    size: 420
                    anchors { centerIn: portrait; verticalCenterOffset: 6 }
                    scale: view.crowned ? 1 : 0
                    Behavior on scale { NumberAnimation { duration: 500; easing.type: Easing.OutBack } }
                }
                UserProfileItem { id: portrait; card: view.dialog.me; size: 240; named: false; y: 30; anchors { left: parent.left; leftMargin: 70 } }
                Picture {
                    name: view.dialog.gaveUp ? "white_flag" : "crown"
                    size: 130
                    y: -58
                    anchors.horizontalCenter: portrait.horizontalCenter
                    scale: view.crowned || view.dialog.gaveUp ? 1 : 0
                    Behavior on scale { NumberAnimation { duration: 500; easing { type: Easing.OutBack; overshoot: 4 } } }
                }
                GameText {
                    anchors { left: portrait.right; leftMargin: 90; right: parent.right; top: parent.top; bottom: parent.bottom }
                    text: Texts.number(view.dialog.score)
                    color: Theme.highlight
                    font.pixelSize: 220
                    wrapMode: Text.NoWrap
                    style: Text.Outline
                    styleColor: Theme.outline
                }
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
            Grid {
                anchors.horizontalCenter: parent.horizontalCenter
                columns: Math.max(1, Math.min(5, view.dialog.rewards.length))
                columnSpacing: 50
                scale: view.decided ? 1 : 0
                Behavior on scale { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutBack } }
                Repeater {
                    model: view.dialog.rewards
                    ResourceItem { required property var modelData; card: modelData; amountPrefix: "+"; textColor: Theme.highlight; size: Math.min(180, 850 / parent.columns - 50); textSize: 44 }
                }
            }
        }
    }
    Slot {
        place: "Result/Piggy"
        given: ({ result: view, origin: portrait })
        y: hero.y + 40
    }
    Slot {
        place: "Result/Pass"
        given: ({ result: view, origin: portrait })
        x: parent.width - width
        y: hero.y + 40
    }
    Row {
        id: buttons
        LayoutMirroring.enabled: false // as after every match, the way home stands where "Play" was
        visible: view.decided
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 80 }
        spacing: 30
        EntranceButton {
            objectName: "replay"
            visible: !view.dialog.firstGame
            width: 560
            enabled: view.dialog.canReplay
            entrance: view.dialog.entrance
            onClicked: view.dialog.onClickReplay()
            Latecomer { duration: 1150 }
        }
        GameButton { objectName: "leave"; width: 380; text: Texts.of("continue"); ground: view.dialog.firstGame ? Theme.go : Theme.neutral; onClicked: view.dialog.close() }
    }
}
