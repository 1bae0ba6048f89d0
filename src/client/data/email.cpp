#include "email.h"

#include "language.h"

#include <QRegularExpression>
#include <algorithm>

static constexpr int codeLength = 6;

bool isEmail(const QString& text)
{
    static const QString letters = R"(a-zA-Z\x{A0}-\x{D7FF}\x{F900}-\x{FDCF}\x{FDF0}-\x{FFEF})";
    static const QString letter = '[' + letters + ']', letterOrDigit = '[' + letters + "0-9]";
    static const QString within = '[' + letters + R"(0-9\-._~]*)";
    static const QString word = '[' + letters + R"(0-9!#$%&'*+\-/=?^_`{|}~]+)";
    static const QString quoted = R"("([^\x00\s"\\]|\\[^\x00\n]|[ \t])*")";

    static const QString user = '(' + word + "(\\." + word + ")*|" + quoted + ')';
    static const QString domain = letterOrDigit + '(' + within + letterOrDigit + ")?";
    static const QString topDomain = letter + '(' + within + letter + ")?";
    static const QRegularExpression address(
        QRegularExpression::anchoredPattern(user + '@' + domain + "\\." + topDomain + "\\.?"));
    return address.match(text).hasMatch();
}

std::optional<int> readCode(const QString& text)
{
    const bool isCode
        = text.size() == codeLength && std::all_of(text.begin(), text.end(), [](QChar letter) { return letter.isDigit(); });
    if (!isCode) return {};
    return plainDigits(text).toInt();
}
