import QtQuick
import Brisundal.Kit

/** The downloaded colours of an offer's surface; the game's own stand in for those that are missing. */
Ground {
    property var colors

    high: colors?.high ?? Theme.special.high
    low: colors?.low ?? Theme.special.low
    rim: colors?.rim ?? Theme.special.rim
    edge: colors?.edge ?? Theme.special.edge
}
