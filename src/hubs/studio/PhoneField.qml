import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** A line for a mobile number. It takes more digits than one has, or a foreign number would be cut into a wrong one. */
DigitsField {
    readonly property bool complete: length === 11
    readonly property bool tooLong: length > 11

    digits: 15
    placeholderText: Texts.digits("09XX XXX XXXX")
}
