#pragma once

#include "wire/server_object.h"

#include <QSqlQuery>
#include <functional>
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

    struct Migration {
        QString name;
        QStringList statements;
    };

    Store(const QString& file, const Timetable& time, const std::vector<Migration>& migrations);
    ~Store();
    Store(const Store&) = delete;
    Store& operator=(const Store&) = delete;

    /** Why the file couldn't be opened or the last transaction failed; empty when all is well. */
    const QString& error() const { return m_error; }

    /** Nothing when the device has one already. */
    std::optional<Account> createAccount(const QString& device);
    /** The device's account, if nobody has played on it yet: its password may never have arrived, so it gets a new one. */
    std::optional<Account> unusedAccount(const QString& device);
    /** The account whose name and password these are. */
    std::optional<int> login(const QString& userName, const QString& password);
    /**
     * Brings an account to another device, with a password for that one; the former device keeps its own. Once a device has
     * used its new password, its old one is worth nothing.
     */
    Account moveAccount(int id, const QString& device);
    /** The device's account is given up. */
    void releaseDevice(const QString& device);

    void keepSession(const QByteArray& key, const ServerObjectMap& state);
    std::map<QByteArray, ServerObjectMap> takeSessions();

    /** One statement, with values in the place of its question marks. */
    QSqlQuery run(const QString& sql, const QVariantList& values = {});

    /** Keeps all that `work` changes; or none of it, when it gives false or a statement fails. They don't nest. */
    bool transact(const std::function<bool()>& work);
    /** Makes the transaction fail, as a statement would. */
    void fail(const QString& why);
    /** For what can't be undone, like sending: it is done when the transaction has been kept, or now if there is none. */
    void whenKept(std::function<void()> deed);

private:
    void open(const QString& file);
    void migrate(const Migration& migration);
    QString newPassword(int account, const QString& device);

    const QString m_connection; ///< Qt's name for it
    const Timetable& m_time;
    QString m_error;
    std::optional<std::vector<std::function<void()>>> m_deeds; ///< during a transaction
};
