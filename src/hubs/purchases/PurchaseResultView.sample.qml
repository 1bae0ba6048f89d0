import QtQuick
import Brisundal.Purchases

PurchaseResultView {
    readonly property var variants: ["success", "failure"]
    property string variant

    dialog: PurchaseResultDialog { open: true; success: variant === "success" }
}
