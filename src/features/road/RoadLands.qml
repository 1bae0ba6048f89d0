pragma Singleton
import QtQuick

/** The lands through which the road leads, one for each season; after the last they begin again. */
QtObject {
    readonly property var all: [
        { sky: "#2b8cf0", haze: "#c8f4ff", high: "#6fd056", low: "#1f8a48" },
        { sky: "#c8388a", haze: "#ffd37a", high: "#f3b35a", low: "#c4622c" },
        { sky: "#0a8a9a", haze: "#e4fab0", high: "#2fa850", low: "#0a5038" },
        { sky: "#2a4cb8", haze: "#bfe6ff", high: "#e4f0ff", low: "#7fa6e0" },
        { sky: "#1a0e5a", haze: "#e070c0", high: "#7a48c8", low: "#2e1870" }
    ]

    function of(season: int): var { return all[season % all.length] }
    function picture(what: string, season: int): string { return "road_" + what + "_" + season % all.length }
}
