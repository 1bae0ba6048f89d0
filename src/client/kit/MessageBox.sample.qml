import QtQuick
import Brisundal.Data
import Brisundal.Kit

MessageBox {
    readonly property var variants: ["one", "two", "three", "terms", "fit"]
    property string variant

    dialog: DialogMessage {
        open: true
        title: variant === "terms" ? "" : "attention"
        message: variant === "fit" ? (Texts.of("game_terms_desc") + " ").repeat(6)
            : ({ one: "connection_lost", two: "sure_exit", three: "sure_challenge", terms: "game_terms_desc" })[variant]
        picture: variant === "one" ? "offline" : ""
        buttons: ({ two: ["yes", "no"], three: ["not_now", "no", "yes"], terms: ["show_terms", "agree"] })[variant] ?? ["ok"]
        staysOpenOn: variant === "terms" ? 0 : -1
        destructive: ({ two: 0, three: 1 })[variant] ?? -1
        bestFit: variant === "fit"
    }
}
