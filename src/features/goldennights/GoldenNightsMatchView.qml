import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Goldennights

/** The player faces an empty seat while the search counts down, then the opponent; after their game come the ways to another. */
Item {
    id: view
    objectName: "goldenNightsMatch"

    required property var dialog ///< a GoldenNightsMatch
    readonly property bool searching: dialog.state === GoldenNightsMatch.BeforeFindingMatch || dialog.state === GoldenNightsMatch.FindingMatch
    readonly property bool over: dialog.state >= GoldenNightsMatch.MatchFinished

    anchors.fill: parent
    opacity: dialog.open ? 1 : 0
    Behavior on opacity { NumberAnimation { duration: Theme.quick } }

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: "#0c0a38" }
            GradientStop { position: 0.5; color: "#2b2a8c" }
            GradientStop { position: 1; color: "#0c0a38" }
        }
        NightSky { stars: 40 }
    }
    Picture {
        name: "golden_nights"
        size: Math.min(600, players.y - 120)
        anchors { horizontalCenter: parent.horizontalCenter; bottom: players.top; bottomMargin: 70 }
    }
    Picture { // the table that waits for both
        visible: !view.over
        name: view.dialog.picture
        size: Math.min(620, ways.y - players.y - players.height - 130)
        anchors { horizontalCenter: parent.horizontalCenter; bottom: ways.top }
    }
    Row {
        id: players
        anchors { centerIn: parent; verticalCenterOffset: -60 }
        spacing: 30
        UserProfileItem { card: OwnPlayerCard.card; size: 320 }
        Picture { name: "versus"; size: 220; y: 50 }
        UserProfileItem {
            card: view.dialog.opponent
            size: 320
            Picture {
                z: -1
                visible: view.searching
                name: "rays"
                size: 640
                x: -160
                y: -160
                RotationAnimator on rotation { from: 0; to: 360; duration: 8000; loops: Animation.Infinite; running: view.searching }
            }
            MouseArea { anchors.fill: parent; enabled: view.over; onClicked: view.dialog.onClickedAvatar() }
        }
    }
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; top: players.bottom; topMargin: Theme.gap }
        spacing: Theme.gap
        Spinner { visible: view.dialog.waiting; size: 110; y: 25 }
        GameText {
            objectName: "secondsLeft"
            visible: view.dialog.secondsLeft > 0
            width: 220
            height: 160
            text: Texts.digits(String(view.dialog.secondsLeft).padStart(2, "0"))
            color: Theme.highlight
            font.pixelSize: Theme.giant
        }
    }
    Column {
        id: ways
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: view.height * 0.04 }
        width: 820
        spacing: 32
        PriceButton {
            objectName: "revenge"
            visible: view.over && !view.dialog.waiting
            width: parent.width
            text: Texts.of("golden_nights_revenge")
            currency: "ticket_duel"
            price: view.dialog.entrance
            onClicked: view.dialog.onClickRealtimeRevenge()
        }
        PriceButton {
            objectName: "rematch"
            visible: view.over && !view.dialog.waiting
            width: parent.width
            text: Texts.of("rematch")
            currency: "ticket_duel"
            price: view.dialog.entrance
            onClicked: view.dialog.onClickRealtimeRematch()
        }
        GameButton {
            objectName: "leave"
            visible: view.dialog.state !== GoldenNightsMatch.MatchStarted
            enabled: view.dialog.state !== GoldenNightsMatch.CancelingFindMatch
            width: parent.width
            ground: view.over ? Theme.neutral : Theme.stop
            text: Texts.of(view.over ? "back" : "cancle")
            onClicked: view.dialog.dismiss()
        }
    }
}
