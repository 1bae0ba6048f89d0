import QtQuick
import Brisundal.Collection

MasterPager {
    readonly property var variants: ["owned", "missing"]
    property string variant

    dialog: DialogMasterCollection { open: true; masters: [1, 2].map((id) => ({ id, albumId: 1, unlocked: variant === "owned" })) }
}
