#include "server_options.h"

#include "server_log.h"

void ServerOptions::add(const QCommandLineOption& option)
{
    for (const QCommandLineOption& known : m_options)
        if (known.names() == option.names()) broughtTwice("option", option.names().first());
    m_options << option;
}

QString ServerOptions::value(const QString& name) const
{
    for (const QCommandLineOption& option : m_options)
        if (option.names().contains(name)) return m_values.value(name, option.defaultValues().value(0));
    qFatal("There is no option %s", qPrintable(name));
}
