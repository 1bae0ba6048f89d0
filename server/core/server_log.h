#pragma once

#include <QLoggingCategory>

Q_DECLARE_LOGGING_CATEGORY(serverLog)

/** Ends the program, in every build: of two that claim one name, one would otherwise be silently without effect. */
[[noreturn]] inline void broughtTwice(const char* kind, const QString& name)
{
    qFatal("The server's %s \"%s\" is brought twice. Give one of the two another name; if both need this one, bring it "
           "once in a folder below both and tell them by an event.",
        kind, qPrintable(name));
}
