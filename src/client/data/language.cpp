#include "language.h"

#include "wire/names.h"

#include <map>
#include <unicode/upluralrules.h>

/** All that the game has to know of a language, besides its texts. */
struct LanguageFacts {
    QString name; ///< what it calls itself
    QLocale numbers;
    char16_t zero; ///< the first of its digits
    bool isRightToLeft = false;
};

static const LanguageFacts& factsOf(Language language)
{
    static const LanguageFacts all[] = {
        { "English", { QLocale::English, QLocale::UnitedStates }, u'0' },
        { "محلی", { QLocale::Persian, QLocale::Iran }, u'۰', true },
        { "العربية", { QLocale::Arabic, QLocale::Egypt }, u'٠', true },
        { "Türkçe", { QLocale::Turkish, QLocale::Turkey }, u'0' },
    };
    static_assert(enumerator<Language(std::size(all))>().empty(), "A language has no row");
    return all[int(language)];
}

bool isRightToLeft(Language language)
{
    return factsOf(language).isRightToLeft;
}

QString getLanguageName(Language language)
{
    return factsOf(language).name;
}

const QLocale& numbersOf(Language language)
{
    return factsOf(language).numbers;
}

QString pluralForm(Language language, qint64 number)
{
    static std::map<Language, UPluralRules*> known;
    UErrorCode error = U_ZERO_ERROR;
    UPluralRules*& rules = known[language];
    if (!rules) rules = uplrules_open(numbersOf(language).name().toLatin1(), &error);
    char16_t form[16];
    const int length = uplrules_select(rules, double(number), form, std::size(form), &error);
    return U_SUCCESS(error) ? QString::fromUtf16(form, length) : "other";
}

QString fixNumbers(QString text, Language language)
{
    const char16_t zero = factsOf(language).zero;
    for (QChar& character : text)
        if (character >= u'0' && character <= u'9') character = QChar(zero + character.unicode() - u'0');
    return text;
}

QString plainDigits(QString typed)
{
    for (QChar& character : typed)
        if (character.isDigit()) character = QChar('0' + character.digitValue());
    return typed;
}
