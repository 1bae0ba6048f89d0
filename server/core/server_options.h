#pragma once

#include "timetable.h"
#include "wire/server_object.h"

#include <QCommandLineOption>
#include <QHash>
#include <QSslConfiguration>

struct ServerSettings {
    QString folder; ///< where accounts and games are kept
    QString content; ///< the folder whose files it hands out
    quint16 socketPort = 17400; ///< 0 takes a free one
    quint16 httpPort = 17401;
    QSslConfiguration encryption; ///< with a certificate the realtime connection is encrypted
    Timetable::Source clock = {}; ///< for a test that moves the time by hand
};

/** What players rarely meet, whenever a developer wants to see it. */
struct ServerSituations {
    bool maintenance = false;
    bool forcedUpdate = false;
    bool optionalUpdate = false;
    QString announcement;
    QStringList refused; ///< commands, or names of handlers, that are answered with an error: "QuickLogin=102"
    /** Answers that go wrong on their way: commands, zones, or "Route", "Connection", "Logout", "Catalog", "Content". */
    QStringList lost;
    QStringList garbled;
    QStringList cut; ///< with the connection
    bool knowsDevices = false; ///< each device that asks for an account has one already
    int dropAfter = 0; ///< so many messages later the connections break
    bool silent = false; ///< connections are accepted, but nobody answers
    int latency = 0; ///< milliseconds until a message is read
    bool unnumbered = false; ///< no reply says which request it answers, as with some other servers
    bool instantOpponents = false; ///< scripted players answer at once
    /** A test's way to change any reply or push, by its name or its command's. */
    std::function<ServerObjectMap(const QString& name, const ServerObjectMap& message)> damage = {};
};

/** What features add to the command line and its help. The values are there from `atStart` on; a test gives them by `set`.
 */
class ServerOptions {
public:
    void add(const QCommandLineOption& option);
    void addHelp(const QString& paragraph) { m_help << paragraph; }

    bool isSet(const QString& name) const { return m_values.contains(name); }
    QString value(const QString& name) const; ///< its default when it isn't set
    void set(const QString& name, const QString& value = {}) { m_values.insert(name, value); }

    QList<QCommandLineOption> all() const { return m_options; }
    QString help() const { return m_help.join("\n\n"); }

private:
    QList<QCommandLineOption> m_options;
    QStringList m_help;
    QHash<QString, QString> m_values;
};
