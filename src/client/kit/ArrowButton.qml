import QtQuick

/** Leads back, or on: it points in the direction of reading, as any other picture does that it is given. */
IconButton {
    property bool forward

    picture: "back"
    contentItem.rotation: forward !== mirrored ? 180 : 0
}
