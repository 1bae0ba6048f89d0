import QtQuick
import Brisundal.Data
import Brisundal.Start

LoadingScene {
    readonly property var variants: ["connecting", "content", "slow", "dressed", "waiting"]
    property string variant

    waiting: variant === "waiting"

    Component.onCompleted: {
        LoadingBar.fillMore(LoadingBar.Connected)
        if (variant === "dressed") {
            const picture = (name) => `qrc:/assets/pictures/${name}.svg`
            look = { character: picture("chest_gold_open"), miniLogo: picture("star"), doorLogo: picture("logo"),
                frontColor: "#ffd65a", backColor: "#760a2c" }
        }
        if (variant === "content" || variant === "slow") {
            const label = variant === "slow" ? Texts.of("ls_slow_connection") : Texts.of("ls_calatog_update", 128, 256)
            LoadingBar.fillMore(LoadingBar.SignedIn)
            LoadingBar.fillPart(0.6, label, Texts.of("ls_downloaded_label", 12.25, 8.5))
        }
    }
}
