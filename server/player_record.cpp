#include "player_record.h"

#include "configuration.h"
#include "local_server.h"

static constexpr int countable = -1; // in the place of a collectable's id

static int idOf(const QString& resource)
{
    for (const ServerObjectMap& known : configuration().record().get<ServerObjectArray>("resources").maps())
        if (known.get<QString>("title") == resource) return known.get<qint32>("id");
    qFatal("There is no resource %s", qPrintable(resource));
}

PlayerRecord::PlayerRecord(const Player& player)
    : PlayerRecord(player.server().store(), player.id().value())
{
}

PlayerRecord::PlayerRecord(Store& store, int account)
    : m_store(store)
    , m_account(account)
{
}

int PlayerRecord::amount(const QString& resource) const
{
    QSqlQuery held = m_store.run("SELECT amount FROM holdings WHERE account = ? AND resource = ? AND collectable = ?",
        { m_account, idOf(resource), countable });
    return held.next() ? held.value(0).toInt() : 0;
}

bool PlayerRecord::change(const QString& resource, int by)
{
    const int id = idOf(resource);
    m_store.run("INSERT INTO holdings VALUES (?, ?, ?, 0) ON CONFLICT DO NOTHING", { m_account, id, countable });
    const QSqlQuery changed = m_store.run("UPDATE holdings SET amount = amount + ? WHERE account = ? AND resource = ? AND "
                                          "collectable = ? AND amount + ? >= 0",
        { by, m_account, id, countable, by });
    return changed.numRowsAffected() == 1;
}

bool PlayerRecord::has(const QString& resource, int collectable) const
{
    return m_store
        .run("SELECT 1 FROM holdings WHERE account = ? AND resource = ? AND collectable = ?",
            { m_account, idOf(resource), collectable })
        .next();
}

void PlayerRecord::collect(const QString& resource, int collectable)
{
    m_store.run("INSERT INTO holdings VALUES (?, ?, ?, 1) ON CONFLICT DO UPDATE SET amount = amount + 1",
        { m_account, idOf(resource), collectable });
}

ServerObjectArray PlayerRecord::holdings() const
{
    ServerObjectArray records;
    QSqlQuery held = m_store.run("SELECT resource, collectable, amount FROM holdings WHERE account = ?", { m_account });
    while (held.next()) {
        ServerObjectMap record;
        record.put("resource_id", held.value(0).toInt()).put("amount", held.value(2).toInt());
        if (held.value(1).toInt() != countable) record.put("collectable_id", held.value(1).toInt());
        records.add(record);
    }
    return records;
}

void PlayerRecord::set(const QString& type, const QString& key, const QString& value)
{
    m_store.run("INSERT INTO settings (account, type, key, value) VALUES (?, ?, ?, ?) ON CONFLICT DO UPDATE SET value = "
                "excluded.value",
        { m_account, type, key, value });
}

ServerObjectArray PlayerRecord::settings() const
{
    ServerObjectArray records;
    QSqlQuery known = m_store.run("SELECT id, type, key, value FROM settings WHERE account = ?", { m_account });
    while (known.next())
        records.add(ServerObjectMap()
                        .put("id", known.value(0).toInt())
                        .put("type", known.value(1).toString())
                        .put("key", known.value(2).toString())
                        .put("value", known.value(3).toString()));
    return records;
}
