#pragma once

#include "wire/server_object.h"

#include <QSqlQuery>
#include <map>
#include <optional>

class Timetable;

/**
 * What the server remembers, in one SQLite file.
 *
 * Accounts and sessions are its own business; whatever else is kept is read and written by whoever needs it, with `run`.
 * Secrets are kept as hashes only. A file of an earlier version is brought up to date when it is opened.
 */
class Store {
public:
    struct Account {
        int id;
        QString userName;
        QString password; ///< told this once
    };

    Store(const QString& file, const Timetable& time);
    ~Store();
    Store(const Store&) = delete;
    Store& operator=(const Store&) = delete;

    /** Why nothing can be kept; empty when all is well. */
    const QString& error() const { return m_error; }

    /** Nothing when the device has one already. */
    std::optional<Account> createAccount(const QString& device);
    /** The account whose name and password these are. */
    std::optional<int> login(const QString& userName, const QString& password);
    /** Brings an account to another device. There it gets a new password, and the old one is worth nothing. */
    Account moveAccount(int id, const QString& device);
    /** The device's account is given up. */
    void releaseDevice(const QString& device);

    void keepSession(const QByteArray& key, const ServerObjectMap& state);
    std::map<QByteArray, ServerObjectMap> takeSessions();

    /** One statement, with values in the place of its question marks. */
    QSqlQuery run(const QString& sql, const QVariantList& values = {});

private:
    void open(const QString& file);
    QString newPassword(int account);

    const QString m_connection; ///< Qt's name for it
    const Timetable& m_time;
    QString m_error;
};

/**
 * Keeps all changes that are made while it exists, or, if the server stops before its end, none of them.
 *
 * They don't nest. Every request is answered in one.
 */
class Transaction {
public:
    explicit Transaction(Store& store);
    ~Transaction();
    Transaction(const Transaction&) = delete;
    Transaction& operator=(const Transaction&) = delete;

private:
    Store& m_store;
};
