pragma Singleton
import QtQuick
import Brisundal.Kit

/** The colours of the coin shop: the studio's sea green, and a lit window for each good. */
QtObject {
    readonly property Ground shelf: Ground { high: "#0f7480"; low: "#0b5669"; rim: "#5fe0dc"; edge: "#073446" }
    readonly property Ground window: Ground { high: "#effffc"; low: "#a9ecec"; rim: "#ffffff"; edge: "#5fb5bd"; text: "#073446" }
}
