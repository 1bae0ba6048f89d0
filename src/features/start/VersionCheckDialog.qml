import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Start

/** What a start has to say, with what can be done about it: one large button, and the others below. */
DialogFrame {
    id: view

    readonly property DialogVersionCheck check: dialog as DialogVersionCheck

    title: Texts.of(check.title)

    component Choice: GameButton {
        required property int choice
        visible: view.check.choices.includes(choice)
        onClicked: view.check.press(choice)
    }
    component WideChoice: Choice {
        width: parent.width
        height: 168
    }
    component SmallChoice: Choice {
        textSize: Theme.normal
    }

    Picture {
        name: view.check.picture
        size: 360
        anchors.horizontalCenter: parent.horizontalCenter
        Rays { z: -1; size: 620; turning: false; anchors.centerIn: parent }
    }
    LongText {
        width: parent.width
        mostHeight: view.height - 1360 // what the picture and the choices take
        text: Texts.of(view.check.message)
    }
    Plate { // what a new version brings
        visible: view.check.updateLog
        width: parent.width
        height: Math.min(news.height + 2 * Theme.margin, 480)
        ground: Theme.paper
        radius: Theme.radiusSmall

        Flickable {
            anchors { fill: parent; margins: Theme.gap; bottomMargin: Theme.gap + Theme.depth }
            contentHeight: news.height
            clip: true
            GameText {
                id: news
                width: parent.width
                text: view.check.updateLog
                color: Theme.paper.text
                font.pixelSize: Theme.small
                fontSizeMode: Text.FixedSize
                horizontalAlignment: Text.AlignLeft
            }
        }
    }
    Column {
        width: parent.width
        spacing: Theme.gap
        WideChoice { choice: StartChoice.Read; text: Texts.of("ok"); ground: Theme.go }
        WideChoice { choice: StartChoice.Download; text: Texts.of("download"); ground: Theme.go }
        WideChoice { choice: StartChoice.Retry; text: Texts.of("retry"); ground: Theme.go; picture: "refresh" }
        WideChoice {
            choice: StartChoice.CopyId
            text: Texts.of(view.check.idCopied ? "id_copy_success" : "copy_id")
            ground: Theme.go
        }
        Choice { choice: StartChoice.OpenUrl; text: Texts.of("view"); width: parent.width }
        Choice { choice: StartChoice.Continue; text: Texts.of("not_now"); width: parent.width }
        Choice { choice: StartChoice.NewAccount; text: Texts.of("new_account"); width: parent.width }
    }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: Theme.gap
        SmallChoice { choice: StartChoice.SupportEmail; text: Texts.of("support"); picture: "support" }
        SmallChoice { choice: StartChoice.TelegramGroup; text: Texts.of("community"); picture: "friends" }
    }
    GameText {
        visible: text
        width: parent.width
        text: view.check.userId
        color: Theme.textSoft
        font.pixelSize: Theme.small
        fontSizeMode: Text.FixedSize
        maximumLineCount: 4 // whatever a name holds, the buttons stay in reach
        elide: Text.ElideRight
    }
}
