import QtQuick
import Brisundal.Kit

MessageBox {
    readonly property var variants: ["one", "two", "three", "terms"]
    property string variant

    dialog: DialogMessage {
        open: true
        title: variant === "terms" ? "" : "attention"
        message: ({ one: "connection_lost", two: "sure_exit", three: "sure_challenge", terms: "game_terms_desc" })[variant]
        picture: variant === "one" ? "offline" : ""
        buttons: ({ one: ["ok"], two: ["no", "yes"], three: ["not_now", "no", "yes"], terms: ["show_terms", "agree"] })[variant]
        staysOpenOn: variant === "terms" ? 0 : -1
    }
}
