pragma Singleton
import QtQuick
import Brisundal.Data

/**
 * Every text, number and time that a player reads, in the player's language.
 *
 *     text: Texts.of("play")                       // the text of a key, or the key itself where no table has it
 *     text: Texts.of("required_level", 5)          // with 5 in the place of {0}
 *     text: Texts.player(profile.name)
 *     text: Texts.number(1234567)                  // 1,234,567
 *     text: Texts.gain(1250)                       // +1,250
 *     text: Texts.amount(5, "gem")                 // 5 gems
 *     text: Texts.outOf(1250, 2000)                // 1,250 / 2,000
 *     text: Texts.money(49000)                     // with the name of the currency
 *     text: Texts.levelNeeded(12)                  // "You need level 12 for this."
 *     text: Texts.timer(3725)                      // 01 : 02 : 05; from a day on "2 days"
 *     text: Texts.digits("x" + count)              // what else is made of numbers
 *     LayoutMirroring.enabled: Texts.rightToLeft
 *
 * A binding that calls one of these is evaluated anew when the language changes or the server sends other texts.
 */
QtObject {
    readonly property bool rightToLeft: LocalizationManager.rightToLeft

    function of(key: string, ...values): string { return LocalizationManager.current.of(key, values) }
    function player(name: string): string { return LocalizationManager.current.playerName(name) }
    function number(value: real): string { return LocalizationManager.current.number(value) }
    function gain(value: real): string { return digits("+" + number(value)) }
    function amount(value: real, unit: string): string { return LocalizationManager.current.amount(value, unit) }
    function range(first: real, last: real): string { return LocalizationManager.current.range(first, last) }
    function outOf(value: real, total: real): string { return LocalizationManager.current.outOf(value, total) }
    function money(value: real): string {
        return number(value) + " " + of(LocalizationManager.current.isLocalAvailable() ? "local_currency" : "currency")
    }
    function levelNeeded(level: real): string { return of("low_level_1") + number(level) + of("low_level_2") }
    function digits(text: string): string { return LocalizationManager.current.digits(text) }
    function timer(seconds: real): string { return LocalizationManager.current.secToStringWithDetail(seconds) }
    function duration(seconds: real): string { return LocalizationManager.current.secToString(seconds) }
}
