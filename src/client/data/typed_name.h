#pragma once

#include <QString>

/** A player's name as it was meant: what is pasted may have breaks, and an Arabic keyboard has digits that no name has. */
inline QString typedName(const QString& typed)
{
    QString name = typed.simplified();
    for (QChar& letter : name)
        if (letter >= u'٠' && letter <= u'٩') letter = QChar('0' + letter.digitValue());
    return name;
}
