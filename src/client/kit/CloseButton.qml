import QtQuick
import Brisundal.Kit

/** Takes away what it stands in the corner of. */
IconButton {
    objectName: "close"
    picture: "close"
    ground: Theme.stop
}
