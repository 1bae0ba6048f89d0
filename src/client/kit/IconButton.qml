import QtQuick

/** A button that shows only a picture; what it does must be plain from that. */
GameButton {
    implicitWidth: Theme.touch
}
