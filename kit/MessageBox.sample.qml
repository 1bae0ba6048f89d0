import QtQuick
import Brisundal.Kit

MessageBox {
    readonly property var variants: ["question", "long", "picture"]
    property string variant

    dialog: DialogMessage {
        open: true
        title: variant === "long" ? "" : "attention"
        message: variant === "long" ? "game_terms_desc" : variant === "picture" ? "connection_lost" : "sure_exit"
        picture: variant === "picture" ? "offline" : ""
        staysOpenOn: variant === "long" ? 0 : -1
        buttons: variant === "long" ? ["show_terms", "agree"] : variant === "picture" ? ["ok"] : ["no", "yes"]
    }
}
