pragma Singleton
import QtQuick
import Brisundal.Kit

QtObject {
    /** The green felt of a collector's cabinet. */
    readonly property Ground ground: Ground { high: "#138a86"; low: "#0c6468"; rim: "#7fe6d6"; edge: "#083b48" }
}
