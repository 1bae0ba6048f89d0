#pragma once

#include <QRegularExpression>

/** What stands in a field of one line. It shows a pasted text in one line, too, but keeps its breaks. */
inline QString typedLine(const QString& typed)
{
    static const QRegularExpression breaks("\\p{Cc}+");
    return QString(typed).replace(breaks, " ").trimmed();
}
