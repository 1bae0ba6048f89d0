import QtQuick
import Brisundal.Kit

/** The colours of a tournament's artwork, for the plate that carries it. */
Ground {
    property var colors

    high: colors?.color ?? Theme.dialog.high
    low: colors?.boardHigh ?? Theme.dialog.low
    rim: colors?.lightColor ?? Theme.dialog.rim
    edge: colors?.boardLow ?? Theme.dialog.edge
}
