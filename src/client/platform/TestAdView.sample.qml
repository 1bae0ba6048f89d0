import QtQuick
import Brisundal.Platform

TestAdView {
    readonly property var variants: ["playing", "rewarded", "interstitial"]
    property string variant

    dialog: TestAd { open: true; rewarded: variant !== "interstitial"; secondsLeft: variant === "playing" ? 5 : 0 }
}
