#include "server_variables.h"

#include <cmath>

void ServerVariables::setData(const std::vector<ServerVariable>& list)
{
    m_values.clear();
    for (const ServerVariable& variable : list)
        m_values.insert(variable.key, variable.value);
}

bool ServerVariables::toBool(const QString& text, bool& fits)
{
    const bool isTrue = text.compare("true", Qt::CaseInsensitive) == 0;
    fits = isTrue || text.compare("false", Qt::CaseInsensitive) == 0;
    return isTrue;
}

double ServerVariables::toNumber(const QString& text, bool& fits)
{
    const double number = text.toDouble(&fits);
    fits = fits && std::isfinite(number); // "nan" is a number to Qt
    return number;
}

void ServerVariables::tellUnfit(const QString& key, const QString& text)
{
    qWarning("The server variable %s can't be used: %s", qPrintable(key), qPrintable(text));
}
