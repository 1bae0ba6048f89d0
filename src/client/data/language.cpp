#include "language.h"

#include <unicode/upluralrules.h>

bool isRightToLeft(Language language)
{
    return language == Language::Local || language == Language::Arabic;
}

QString getLanguageName(Language language)
{
    switch (language) {
    case Language::English:
        return "English";
    case Language::Local:
        return "محلی";
    case Language::Arabic:
        return "العربية";
    case Language::Turkish:
        return "Türkçe";
    }
    return QString::number(int(language));
}

const QLocale& numbersOf(Language language)
{
    static const QLocale locales[] = { { QLocale::English, QLocale::UnitedStates }, { QLocale::Persian, QLocale::Iran },
        { QLocale::Arabic, QLocale::Egypt }, { QLocale::Turkish, QLocale::Turkey } };
    return locales[int(language)];
}

QString pluralForm(Language language, qint64 number)
{
    static const auto rulesOf = [](Language language) {
        UErrorCode error = U_ZERO_ERROR;
        return uplrules_open(numbersOf(language).name().toLatin1(), &error);
    };
    static UPluralRules* const rules[]
        = { rulesOf(Language::English), rulesOf(Language::Local), rulesOf(Language::Arabic), rulesOf(Language::Turkish) };
    char16_t form[16];
    UErrorCode error = U_ZERO_ERROR;
    const int length = uplrules_select(rules[int(language)], double(number), form, std::size(form), &error);
    return U_SUCCESS(error) ? QString::fromUtf16(form, length) : "other";
}

QString fixNumbers(QString text, Language language)
{
    if (!isRightToLeft(language)) return text;
    const char16_t zero = language == Language::Local ? u'۰' : u'٠';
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
