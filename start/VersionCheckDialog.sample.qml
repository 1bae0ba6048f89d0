import QtQuick
import Brisundal.Start

VersionCheckDialog {
    readonly property var variants: ["offline", "news", "update", "account"]
    property string variant: "offline"

    readonly property var messages: ({
        offline: { title: "no_net", message: "check_net", picture: "defeat", buttons: [StartButton.Retry] },
        news: {
            title: "The Night of the Golden Dice", picture: "empty_events", buttons: [StartButton.OpenUrl, StartButton.Read],
            message: "On Friday all Quorvos count twice. Bring your friends, and come early: the first thousand players get a gift."
        },
        update: {
            title: "new_version", message: "optional_update", picture: "empty_rewards",
            buttons: [StartButton.Continue, StartButton.Download],
            updateLog: Array(12).fill("• New dice, and a table to roll them on").join("\n")
        },
        account: {
            title: "error", message: "connection_error", picture: "defeat", userId: "Player1234567 | RC: 999\n0123456789abcdef0123456789abcdef",
            buttons: [StartButton.Retry, StartButton.NewAccount, StartButton.CopyId, StartButton.SupportEmail, StartButton.TelegramGroup]
        }
    })
    readonly property var shown: messages[variant]

    dialog: DialogVersionCheck {
        open: true
        title: shown.title
        message: shown.message
        picture: shown.picture
        buttons: shown.buttons
        updateLog: shown.updateLog ?? ""
        userId: shown.userId ?? ""
    }
}
