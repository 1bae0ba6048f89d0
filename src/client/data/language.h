#pragma once

#include <QLocale>

/**
 * The game's languages. Their names name the text tables and travel to the server, their numbers are stored.
 * `Local` is Persian. What else differs between them stands in one table, in language.cpp.
 */
enum class Language { English, Local, Arabic, Turkish };

bool isRightToLeft(Language language);

/** What the language calls itself. */
QString getLanguageName(Language language);

/** How the language writes numbers: 1,234.5 in English and 1.234,5 in Turkish. */
const QLocale& numbersOf(Language language);

/** The form that a number wants of the word behind it, as Unicode names it: "one", "two", "few", "many" or "other". */
QString pluralForm(Language language, qint64 number);

/** Puts the language's own digits in the place of 0 to 9. */
QString fixNumbers(QString text, Language language);

/** What a player typed, with the digits of any language made 0 to 9. */
QString plainDigits(QString typed);
