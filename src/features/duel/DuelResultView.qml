import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Match

/** The result of a match, with the table between the players, who gave up or ran out of time, and what another duel there costs. */
ResultView {
    id: view

    property date goldenUntil: UserResourceManager.goldenTicket.expireDate
    readonly property var table: dialog.table
    readonly property bool golden: table.ticket === "ticket" && goldenTime.running
    readonly property bool takesTicket: !golden && table.tickets > 0

    component Cost: Row {
        property alias picture: sign.name
        property alias text: amount.text
        spacing: 8
        Picture { id: sign; visible: name; size: 64 }
        GameText { id: amount; height: 64; fontSizeMode: Text.FixedSize; wrapMode: Text.NoWrap }
    }
    component Costs: Plate {
        visible: !view.table.free
        anchors { bottom: parent.top; bottomMargin: -22 }
        x: Math.max(0, (parent.width - width) / 2)
        width: costs.width + 64
        height: 84
        radius: 42
        depth: 4
        ground: Theme.bar
        Row {
            id: costs
            anchors.centerIn: parent
            spacing: 36
            Cost { visible: view.table.entrance > 0; picture: "gem"; text: Texts.number(view.table.entrance) }
            Cost { visible: view.table.entrance === 0 && !view.takesTicket; text: Texts.of("free") }
            Cost { visible: view.golden; picture: "ticket_golden"; text: goldenTime.text }
            Cost { visible: view.takesTicket; picture: view.table.ticket; text: Texts.number(view.table.tickets) }
        }
    }

    continueButton.visible: false // the result goes on by itself
    mainButton.text: Texts.of(table.free && won ? "battle_pass_claim" : "new_game")
    mainButton.picture: table.free && won || dialog.revenge ? "" : "dice"
    otherButton: dialog.revenge ? revenge : null

    TimeCountDown { id: goldenTime; targetTime: view.goldenUntil }
    Picture {
        parent: view.mySide.parent
        name: view.table.picture
        size: 190
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 90 }
    }
    Plate {
        objectName: "quitter"
        parent: view.dialog.quitter === MatchResult.Me ? view.mySide : view.opponentSide
        visible: view.dialog.quitter !== MatchResult.Nobody && view.decided
        anchors.horizontalCenter: parent.horizontalCenter
        y: 10
        width: 300
        height: 80
        radius: 20
        depth: 6
        rotation: -8
        ground: Theme.stop
        GameText { anchors { fill: parent; margins: 8 } text: Texts.of(view.dialog.reason); wrapMode: Text.NoWrap }
    }
    Costs { parent: view.mainButton }
    Component {
        id: revenge
        GameButton {
            objectName: "revenge"
            width: view.mainButton.width
            height: view.mainButton.height
            ground: Theme.special
            textSize: Theme.huge
            text: Texts.of(view.won ? "duel_rematch" : "duel_revenge")
            weighty: true
            onClicked: view.dialog.onClickRealtimeRevenge()
            Latecomer { duration: view.coming }
            Costs { }
        }
    }
}
