import QtQuick
import Brisundal.Kit

/** A line for a number that isn't an amount: a phone number, a code. It takes the digits of any of our languages. */
GameField {
    id: field

    property int digits: 6 ///< so many at most

    horizontalAlignment: TextInput.AlignHCenter
    inputMethodHints: Qt.ImhDigitsOnly
    validator: RegularExpressionValidator { regularExpression: new RegExp(`(\\s*[0-9٠-٩۰-۹]){0,${field.digits}}\\s*`) }
    onTextEdited: { // what is pasted may have blanks and breaks, which don't count
        const blanks = text.match(/\s+/)
        if (blanks) remove(blanks.index, blanks.index + blanks[0].length)
    }
}
