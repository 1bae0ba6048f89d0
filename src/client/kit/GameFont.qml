pragma Singleton
import QtQuick

/** The letters of all texts. The first text loads them, not the window: its first frame has none and is there sooner. */
FontLoader { source: "qrc:/assets/fonts/brisundal_bold.ttf" }
