/*
 * Keeps the platform's accounts and tokens in two tables of the server's store. A token is
 * returned in plain text once, by newToken, and ownerOf finds it again by hashing what it is
 * given. Passwords are hashed with a salt of their own, which signIn reads back to repeat the
 * computation. addTables has to run before the rest.
 */
#include "platform_accounts.h"

#include "server/core/server.h"

#include <QPasswordDigestor>
#include <QUuid>

// Thirty days in milliseconds. That is 2,592,000,000, more than a 32-bit int holds, hence the LL.
static constexpr qint64 tokenLife = 30LL * 24 * 3600 * 1000;

// Has no salt, so that one token always gives one digest and can be looked up by it.
static QByteArray digestOf(const QString& token)
{
    return QCryptographicHash::hash(token.toUtf8(), QCryptographicHash::Sha256);
}

// The rounds and the length are not stored with the digest: changing either makes every stored
// password fail.
static QByteArray digestOf(const QString& password, const QByteArray& salt)
{
    return QPasswordDigestor::deriveKeyPbkdf2(QCryptographicHash::Sha256, password.toUtf8(), salt, 10'000, 32);
}

void PlatformAccounts::addTables()
{
    m_server.migrate("platform accounts",
        { "CREATE TABLE platform_accounts (account INTEGER PRIMARY KEY, name TEXT UNIQUE, salt BLOB, password BLOB)",
            "CREATE TABLE platform_tokens (token BLOB PRIMARY KEY, account INTEGER, expiry INTEGER)" });
    // The page stands last, and newToken inserts its four values by position.
    m_server.migrate("page tokens", { "ALTER TABLE platform_tokens ADD COLUMN page TEXT DEFAULT ''" });
}

QString PlatformAccounts::newToken(int player, const QString& page)
{
    const QString token = QUuid::createUuid().toString(QUuid::Id128);
    Store& store = m_server.store();
    // Expired rows are cleared out whenever a token is made, so no timer is needed for it.
    store.run("DELETE FROM platform_tokens WHERE expiry < ?", { m_server.now() });
    store.run(
        "INSERT INTO platform_tokens VALUES (?, ?, ?, ?)", { digestOf(token), player, m_server.now() + tokenLife, page });
    return token;
}

// The page must match as well, so a token made for one page is not found when asked about without
// it.
std::optional<int> PlatformAccounts::ownerOf(const QString& token, const QString& page) const
{
    QSqlQuery found
        = m_server.store().run("SELECT account FROM platform_tokens WHERE token = ? AND expiry >= ? AND page = ?",
            { digestOf(token), m_server.now(), page });
    return found.next() ? std::optional(found.value(0).toInt()) : std::nullopt;
}

QString PlatformAccounts::nameOf(int player) const
{
    QSqlQuery found = m_server.store().run("SELECT name FROM platform_accounts WHERE account = ?", { player });
    return found.next() ? found.value(0).toString() : QString();
}

bool PlatformAccounts::link(int player, const QString& name, const QString& password)
{
    const QByteArray salt = QUuid::createUuid().toRfc4122();
    // The conflict may be on the account or on the name. Either inserts no row, which the count
    // below turns into false.
    const QSqlQuery made = m_server.store().run("INSERT INTO platform_accounts VALUES (?, ?, ?, ?) ON CONFLICT DO NOTHING",
        { player, name, salt, digestOf(password, salt) });
    return made.numRowsAffected() == 1;
}

std::optional<int> PlatformAccounts::signIn(const QString& name, const QString& password) const
{
    QSqlQuery found = m_server.store().run("SELECT account, salt, password FROM platform_accounts WHERE name = ?", { name });
    // An unknown name and a wrong password give the same empty answer.
    if (!found.next() || digestOf(password, found.value(1).toByteArray()) != found.value(2).toByteArray()) return {};
    return found.value(0).toInt();
}
