import QtQuick
import Brisundal.Data
import Brisundal.Kit

MessageBox {
    readonly property var variants: ["one", "two", "loss", "three", "terms", "offer", "fit", "question", "wordy"]
    readonly property var agreement: ["show_terms", "agree"]
    property string variant

    dialog: DialogMessage {
        open: true
        title: variant === "terms" ? "" : "attention"
        message: variant === "fit" ? (Texts.of("game_terms_desc") + " ").repeat(6)
            : ({ one: "connection_lost", two: "sure_exit", loss: "sure_delete_chat", three: Texts.of("sure_challenge", "Ada"), terms: "game_terms_desc", offer: "club_agreement_title" })[variant] ?? ""
        picture: variant === "one" ? "offline" : ""
        buttons: ({ two: ["yes", "no"], loss: ["yes", "no"], question: ["cancel", "ok", "exit"], wordy: ["cancel", "ok"], three: ["not_now", "no", "yes"], terms: agreement, offer: agreement })[variant] ?? ["ok"]
        staysOpenOn: ["terms", "offer"].includes(variant) ? 0 : -1
        closeButton: variant === "offer"
        destructive: ({ loss: 0, question: 2 })[variant] ?? -1
        bestFit: variant === "fit"
        quote: ({ question: "Your <b>name</b>, please", wordy: "Your name, please\n".repeat(25) + "W".repeat(50) })[variant] ?? ""
        typed: quote ? "Bartholomew" : undefined
    }
}
