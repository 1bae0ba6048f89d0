import QtQuick
import Brisundal.Kit

/** A line for a number that isn't an amount: a phone number, a code. It takes the digits of any of our languages. */
GameField {
    LayoutMirroring.enabled: false
    horizontalAlignment: TextInput.AlignHCenter
    inputMethodHints: Qt.ImhDigitsOnly
    validator: RegularExpressionValidator { regularExpression: /[0-9٠-٩۰-۹]*/ }
}
