pragma Singleton
import QtQuick

/**
 * How the game looks and moves, decided here once: every view takes its colours, sizes and times from it.
 * A canvas is 1080 units wide; what a finger must hit is at least `touch` wide and high.
 */
QtObject {
    // What can be pressed, by meaning
    readonly property Ground go: Ground { high: "#6be06a"; low: "#34c150"; rim: "#c4fbb0"; edge: "#0f7a3a"; text: "#06351b" }
    readonly property Ground reward: Ground { high: "#ffce45"; low: "#ffae17"; rim: "#fff0ae"; edge: "#b56a00"; text: "#4a2300" }
    readonly property Ground neutral: Ground { high: "#2470e0"; low: "#1658c4"; rim: "#8cc4ff"; edge: "#0b357f" }
    readonly property Ground stop: Ground { high: "#db274a"; low: "#c01a42"; rim: "#ff98a0"; edge: "#760a2c" }
    readonly property Ground special: Ground { high: "#9440ea"; low: "#7a2ad0"; rim: "#d5a6ff"; edge: "#46107f" }
    readonly property Ground disabled: Ground { high: "#55508a"; low: "#474278"; rim: "#7d78b0"; edge: "#2a2556" }

    // What carries content
    readonly property Ground panel: Ground { high: "#3a30a2"; low: "#2a2180"; rim: "#5a4fd0"; edge: "#1b1258" }
    readonly property Ground dialog: Ground { high: "#5f48d6"; low: "#4934b4"; rim: "#c9bcff"; edge: "#2a1b7a" }
    readonly property Ground title: Ground { high: "#e2369b"; low: "#b81b7c"; rim: "#ffd65a"; edge: "#7c0f56" } // no button's
    readonly property Ground bar: Ground { high: "#1b1258"; low: "#1b1258"; rim: "#5a4fd0"; edge: "#110b3c" }
    readonly property Ground paper: Ground { high: "#ffffff"; low: "#fff3dc"; rim: "#ffffff"; edge: "#d9bf96"; text: "#2b2358" }

    readonly property color night: "#221a66"
    readonly property color outline: "#150c40"
    readonly property color shade: "#0e0a2e" // under dialogs

    // Text on the night, on panels and bars
    readonly property color text: "#ffffff"
    readonly property color textSoft: "#cfcbff"
    readonly property color highlight: "#ffd65a"
    readonly property color premium: "#fac74a" // the names of those who hold the premium pass
    readonly property color good: "#8cf58a"
    readonly property color bad: "#ffb3b8"

    readonly property int tiny: 30
    readonly property int small: 36
    readonly property int normal: 44
    readonly property int large: 56
    readonly property int huge: 76
    readonly property int giant: 112

    readonly property int touch: 144
    readonly property int gap: 24
    readonly property int margin: 48
    readonly property int radius: 44
    readonly property int radiusSmall: 24
    readonly property int picker: 1040 // the height of a sheet from below, which leaves a chat in sight
    readonly property int depth: 12 // how far a button stands out, and sinks when pressed

    // Times in milliseconds
    readonly property int blink: 90
    readonly property int quick: 200
    readonly property int calm: 400
}
