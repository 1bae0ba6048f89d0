pragma Singleton
import QtQuick
import Brisundal.Kit

QtObject {
    /** Gold, silver and bronze, for what the first three ranks stand on. */
    readonly property list<Ground> places: [
        Ground { high: "#b8740f"; low: "#7a4608"; rim: "#ffe27a"; edge: "#472603" },
        Ground { high: "#66759f"; low: "#434f7c"; rim: "#e3eaff"; edge: "#262f55" },
        Ground { high: "#93492a"; low: "#5e2a18"; rim: "#ffb788"; edge: "#37140a" }
    ]
}
