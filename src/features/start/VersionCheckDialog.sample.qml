import QtQuick
import Brisundal.Start

VersionCheckDialog {
    readonly property var variants: ["offline", "incomplete", "locked", "storage", "maintenance", "news", "update", "oldVersion", "password", "blocked", "suspended", "limit", "account"]
    property string variant: "offline"

    readonly property var support: [StartChoice.SupportEmail, StartChoice.TelegramGroup]
    readonly property var shown: ({
        offline: { title: "no_net", message: "check_net", choices: [StartChoice.Retry] },
        incomplete: { title: "attention", message: "liveop_error", choices: [StartChoice.Retry] },
        locked: { title: "attention", message: "login_locked", picture: "lock", choices: [StartChoice.Retry, StartChoice.NewAccount] },
        storage: { title: "attention", message: "storage_error", picture: "lock", choices: [StartChoice.Retry] },
        maintenance: {
            title: "patience",
            message: "We add a new table. The dice roll again at five. ".repeat(14),
            picture: "waiting",
            choices: [StartChoice.Retry]
        },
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
        oldVersion: { title: "new_version", message: "forced_update", picture: "empty_rewards", choices: [StartChoice.Download] },
        password: { message: "invalid_pass", choices: [StartChoice.NewAccount, ...support], userId: "Player1234567 | RC: 101" },
        blocked: { message: "blocked", choices: support, userId: "Player1234567 | RC: 102" },
        suspended: { message: "suspended", choices: [StartChoice.NewAccount, ...support], userId: "Player1234567 | RC: 103" },
        limit: {
            message: "account_limit_reached",
            choices: [StartChoice.CopyId, ...support],
            userId: "Player | RC: 105\n0123456789abcdef0123456789abcdef"
        },
        account: {
            message: "connection_error",
            choices: [StartChoice.Retry, StartChoice.NewAccount, ...support],
            userId: "Player1234567 | RC: 999"
        }
    })[variant]

    dialog: DialogVersionCheck {
        open: true
        title: shown.title ?? "error"
        message: shown.message
        picture: shown.picture ?? "defeat"
        choices: shown.choices
        updateLog: shown.updateLog ?? ""
        userId: shown.userId ?? ""
    }
}
