import QtQuick
import Brisundal.Kit

/** A reward on its way to the counter. */
Picture {
    size: 120
}
