#pragma once

#include "wire/server_object.h"

#include <QSqlQuery>
#include <map>
#include <optional>

/**
 * What the server remembers, in one SQLite file: accounts and sessions.
 *
 * Secrets are kept as hashes only. A file of an earlier version is brought up to date when it is opened.
 */
class Store {
public:
    struct NewAccount {
        int id;
        QString userName;
        QString password; ///< told this once
    };

    explicit Store(const QString& file);
    ~Store();
    Store(const Store&) = delete;
    Store& operator=(const Store&) = delete;

    /** Why nothing can be kept; empty when all is well. */
    const QString& error() const { return m_error; }

    /** Nothing when the device has one already. */
    std::optional<NewAccount> createAccount(const QString& device);
    /** The account whose name and password these are. */
    std::optional<int> login(const QString& userName, const QString& password);

    void keepSession(const QByteArray& key, const ServerObjectMap& state);
    std::map<QByteArray, ServerObjectMap> takeSessions();

private:
    void open(const QString& file);
    QSqlQuery run(const QString& sql, const QVariantList& values = {});

    const QString m_connection; ///< Qt's name for it
    QString m_error;
};
