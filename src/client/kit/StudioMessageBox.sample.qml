import QtQuick
import Brisundal.Kit

StudioMessageBox {
    readonly property var answers: [{ text: "no", color: 1, width: 210 }, { text: "retry", color: 2, width: 320 }]

    dialog: MessageDialog { open: true }
    says: ({ message: "unexpected_error_occured", title: "error", closeButton: true, buttons: answers })
}
