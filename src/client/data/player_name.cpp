#include "player_name.h"

#include <QRegularExpression>

QString typedName(const QString& typed)
{
    QString name = typed.simplified();
    for (QChar& letter : name)
        if (letter >= u'٠' && letter <= u'٩') letter = QChar('0' + letter.digitValue());
    return name;
}

bool isPlayerName(const QString& name)
{
    static const QRegularExpression pattern(QStringLiteral(R"(^\p{L}+[ ]*\p{L}*[ 1234567890۱۲۳۴۵۶۷۸۹۰]*\p{L}*\z)"));
    return pattern.match(name).hasMatch();
}
