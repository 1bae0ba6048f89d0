import QtQuick
import Brisundal.Start

VersionCheckDialog {
    readonly property var variants: ["offline", "news", "update", "account"]
    property string variant: "offline"

    readonly property var shown: ({
        offline: { title: "no_net", message: "check_net", picture: "defeat", choices: [StartChoice.Retry] },
        news: {
            title: "The Night of the Golden Dice",
            message: "On Friday all Quorvos count twice. Bring your friends, and come early: the first thousand get a gift.",
            picture: "empty_events",
            choices: [StartChoice.OpenUrl, StartChoice.Read]
        },
        update: {
            title: "new_version",
            message: "optional_update",
            picture: "empty_rewards",
            choices: [StartChoice.Continue, StartChoice.Download],
            updateLog: Array(12).fill("• New dice, and a table to roll them on").join("\n")
        },
        account: {
            title: "error",
            message: "connection_error",
            picture: "defeat",
            choices: [StartChoice.Retry, StartChoice.NewAccount, StartChoice.CopyId, StartChoice.SupportEmail, StartChoice.TelegramGroup],
            userId: "Player1234567 | RC: 999\n0123456789abcdef0123456789abcdef"
        }
    })[variant]

    dialog: DialogVersionCheck {
        open: true
        title: shown.title
        message: shown.message
        picture: shown.picture
        choices: shown.choices
        updateLog: shown.updateLog ?? ""
        userId: shown.userId ?? ""
    }
}
