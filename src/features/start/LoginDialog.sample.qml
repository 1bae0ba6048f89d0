import QtQuick
import Brisundal.Start

LoginDialog {
    readonly property var variants: ["address", "code"]
    property string variant

    dialog: DialogLogin {
        open: true
        enteringCode: variant === "code"
        status: variant === "code" ? "code_sent" : ""
    }
}
