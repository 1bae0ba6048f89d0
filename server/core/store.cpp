#include "store.h"

#include "server_log.h"
#include "timetable.h"
#include "wire/wire.h"

#include <QFile>
#include <QPasswordDigestor>
#include <QRandomGenerator>
#include <QSqlDatabase>
#include <QSqlError>
#include <QUuid>
#include <QVariant>

/** Each entry brings the file from the version that is its index to the next one. Only ever add to the end; features bring
 * migrations. */
static const QStringList versions[] = {
    {
        "CREATE TABLE accounts (id INTEGER PRIMARY KEY, user_name TEXT UNIQUE, salt BLOB, password BLOB, device TEXT "
        "UNIQUE)",
        "CREATE TABLE sessions (key BLOB PRIMARY KEY, state BLOB)",
    },
    {
        "ALTER TABLE accounts ADD COLUMN name TEXT DEFAULT 'Guest'",
        "ALTER TABLE accounts ADD COLUMN avatar TEXT DEFAULT '{}'",
        "ALTER TABLE accounts ADD COLUMN dice_cover INTEGER DEFAULT 1",
        "ALTER TABLE accounts ADD COLUMN chat INTEGER DEFAULT 1",
        "ALTER TABLE accounts ADD COLUMN challenge INTEGER DEFAULT 1",
        "ALTER TABLE accounts ADD COLUMN email TEXT DEFAULT ''",
        "ALTER TABLE accounts ADD COLUMN language TEXT DEFAULT ''",
        "ALTER TABLE accounts ADD COLUMN push_token TEXT DEFAULT ''",
        "ALTER TABLE accounts ADD COLUMN created INTEGER DEFAULT 0",
        "ALTER TABLE accounts ADD COLUMN last_login INTEGER DEFAULT 0",
        "CREATE UNIQUE INDEX account_of_email ON accounts (email) WHERE email != ''",
        "CREATE TABLE holdings (account INTEGER, resource INTEGER, collectable INTEGER, amount INTEGER, PRIMARY KEY "
        "(account, resource, collectable))",
        "CREATE TABLE settings (id INTEGER PRIMARY KEY, account INTEGER, type TEXT, key TEXT, value TEXT, UNIQUE "
        "(account, type, key))",
    },
    {
        "CREATE TABLE migrations (name TEXT PRIMARY KEY)",
        "CREATE TABLE records (name TEXT, account INTEGER, record BLOB, PRIMARY KEY (name, account))",
        "ALTER TABLE holdings ADD COLUMN expiry INTEGER DEFAULT 0",
    },
    {
        "ALTER TABLE accounts ADD COLUMN former_salt BLOB",
        "ALTER TABLE accounts ADD COLUMN former_password BLOB",
    },
    {
        "CREATE TABLE passwords (account INTEGER, device TEXT, salt BLOB, password BLOB)",
        "CREATE INDEX passwords_of_account ON passwords (account)",
        "INSERT INTO passwords SELECT id, coalesce(device, ''), former_salt, former_password FROM accounts WHERE "
        "former_password NOT NULL",
        "INSERT INTO passwords SELECT id, coalesce(device, ''), salt, password FROM accounts WHERE password NOT NULL",
        "UPDATE accounts SET salt = NULL, password = NULL, former_salt = NULL, former_password = NULL",
    },
};

static QByteArray randomBytes(int count)
{
    QByteArray bytes(count, Qt::Uninitialized);
    for (char& byte : bytes)
        byte = char(QRandomGenerator::system()->generate());
    return bytes;
}

/** Passwords are random and too long to be guessed, so they need no slow hash. Older ones have a salt, and such a hash. */
static QByteArray hash(const QString& password, const QByteArray& salt = {})
{
    if (salt.isEmpty()) return QCryptographicHash::hash(password.toUtf8(), QCryptographicHash::Sha256);
    return QPasswordDigestor::deriveKeyPbkdf2(QCryptographicHash::Sha256, password.toUtf8(), salt, 10'000, 32);
}

Store::Store(const QString& file, const Timetable& time, const std::vector<Migration>& migrations)
    : m_connection(QUuid::createUuid().toString())
    , m_time(time)
{
    open(file);
    for (const Migration& migration : migrations)
        if (m_error.isEmpty()) migrate(migration);
}

Store::~Store()
{
    QSqlDatabase::removeDatabase(m_connection);
}

void Store::open(const QString& file)
{
    QFile(file).open(QIODevice::Append); // now it exists, and SQLite lets nobody read its journals who may not read it
    QFile::setPermissions(file, QFile::ReadOwner | QFile::WriteOwner);
    QSqlDatabase database = QSqlDatabase::addDatabase("QSQLITE", m_connection);
    database.setDatabaseName(file);
    if (!database.open()) {
        m_error = database.lastError().text();
        return;
    }
    run("PRAGMA journal_mode = WAL"); // a write needn't wait for the disk: a crash loses seconds, never the file
    run("PRAGMA synchronous = NORMAL");
    QSqlQuery current = run("PRAGMA user_version");
    size_t version = current.next() ? current.value(0).toUInt() : 0;
    current.finish();
    if (version > std::size(versions)) m_error = "the file is of a newer version";
    for (; m_error.isEmpty() && version < std::size(versions); ++version) {
        transact([&] {
            for (const QString& step : versions[version])
                run(step);
            run(QStringLiteral("PRAGMA user_version = %1").arg(version + 1));
            return true;
        });
    }
}

void Store::migrate(const Migration& migration)
{
    transact([&] {
        if (run("INSERT INTO migrations VALUES (?) ON CONFLICT DO NOTHING", { migration.name }).numRowsAffected() != 1)
            return false;
        for (const QString& statement : migration.statements)
            run(statement);
        return true;
    });
}

QSqlQuery Store::run(const QString& sql, const QVariantList& values)
{
    QSqlQuery query(QSqlDatabase::database(m_connection));
    if (!query.prepare(sql)) {
        fail(query.lastError().text() + " in " + sql);
        return query;
    }
    for (const QVariant& value : values)
        query.addBindValue(value);
    if (!query.exec()) fail(query.lastError().text() + " in " + sql);
    return query;
}

std::optional<Store::Account> Store::createAccount(const QString& device)
{
    const QString userName = QStringLiteral("u_%1").arg(QRandomGenerator::system()->bounded(100'000'000, 1'000'000'000));
    QSqlQuery made = run("INSERT INTO accounts (user_name, device, created) VALUES (?, ?, ?) ON CONFLICT DO NOTHING",
        { userName, device, m_time.now() });
    if (made.numRowsAffected() != 1) return {};
    const int id = made.lastInsertId().toInt();
    return Account { id, userName, newPassword(id, device) };
}

std::optional<Store::Account> Store::unusedAccount(const QString& device)
{
    QSqlQuery unused = run("SELECT id FROM accounts WHERE device = ? AND last_login = 0", { device });
    if (!unused.next()) return {};
    return moveAccount(unused.value(0).toInt(), device);
}

/** The device's last one holds until this is used: the reply that tells it may get lost. */
QString Store::newPassword(int account, const QString& device)
{
    const QString password = randomBytes(16).toHex();
    run("INSERT INTO passwords VALUES (?, ?, NULL, ?)", { account, device, hash(password) });
    return password;
}

Store::Account Store::moveAccount(int id, const QString& device)
{
    releaseDevice(device);
    run("UPDATE accounts SET device = ? WHERE id = ?", { device, id });
    QSqlQuery account = run("SELECT user_name FROM accounts WHERE id = ?", { id });
    account.next();
    return { id, account.value(0).toString(), newPassword(id, device) };
}

void Store::releaseDevice(const QString& device)
{
    run("UPDATE accounts SET device = NULL WHERE device = ?", { device });
}

std::optional<int> Store::login(const QString& userName, const QString& password)
{
    QSqlQuery known = run("SELECT rowid, account, device, salt, password FROM passwords WHERE account = (SELECT id FROM "
                          "accounts WHERE user_name = ?) ORDER BY rowid DESC",
        { userName });
    while (known.next()) {
        if (hash(password, known.value(3).toByteArray()) != known.value(4).toByteArray()) continue;
        run("DELETE FROM passwords WHERE account = ? AND device = ? AND rowid < ?",
            { known.value(1), known.value(2), known.value(0) });
        return known.value(1).toInt();
    }
    return {};
}

void Store::keepSession(const QByteArray& key, const ServerObjectMap& state)
{
    run("INSERT INTO sessions (key, state) VALUES (?, ?)", { key, Wire::encode(state) });
}

std::map<QByteArray, ServerObjectMap> Store::takeSessions()
{
    std::map<QByteArray, ServerObjectMap> sessions;
    QSqlQuery found = run("SELECT key, state FROM sessions");
    while (found.next())
        if (const auto state = Wire::decode(found.value(1).toByteArray()))
            sessions.emplace(found.value(0).toByteArray(), *state);
    run("DELETE FROM sessions");
    return sessions;
}

bool Store::transact(const std::function<bool()>& work)
{
    m_error.clear();
    m_deeds.emplace();
    run("BEGIN");
    const bool kept = m_error.isEmpty() && work() && m_error.isEmpty() && run("COMMIT").isActive();
    if (!kept) QSqlDatabase::database(m_connection).rollback();

    const auto deeds = *std::exchange(m_deeds, std::nullopt);
    if (kept)
        for (const auto& deed : deeds)
            deed();
    return kept;
}

void Store::fail(const QString& why)
{
    m_error = why;
    qCCritical(serverLog).noquote() << why;
}

void Store::whenKept(std::function<void()> deed)
{
    if (m_deeds)
        m_deeds->push_back(std::move(deed));
    else
        deed();
}
