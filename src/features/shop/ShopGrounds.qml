pragma Singleton
import QtQuick
import Brisundal.Kit

/** Each kind of goods has a colour to be found by. */
QtObject {
    readonly property Ground gems: Ground { high: "#1f7fd6"; low: "#163f9e"; rim: "#86d4ff"; edge: "#0c2566" }
    readonly property Ground chests: Ground { high: "#c9601c"; low: "#82301a"; rim: "#ffc978"; edge: "#4d1a0e" }
    readonly property Ground masters: Ground { high: "#6a22c8"; low: "#2c1173"; rim: "#ffd65a"; edge: "#190847" }
    readonly property Ground tickets: Ground { high: "#12908f"; low: "#0d5568"; rim: "#86f0dc"; edge: "#07323f" }
    readonly property Ground tournament: Ground { high: "#bb2f80"; low: "#741a66"; rim: "#ffa3d4"; edge: "#450d3e" }
}
