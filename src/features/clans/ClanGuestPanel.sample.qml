import QtQuick
import Brisundal.Clans

ClanGuestPanel {
    readonly property var variants: ["list", "empty", "form"]
    property string variant: "list"

    anchors.fill: parent
    tab: variant === "form" ? 1 : 0
    browse: ({ rows: variant === "empty" ? [] : made.clans(9), waiting: false })

    SampleClans { id: made }
}
