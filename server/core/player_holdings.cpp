#include "player_record.h"

#include "events.h"
#include "server.h"

static constexpr int countable = -1; // in the place of a collectable's id
static constexpr qint64 mixedWindow = 48 * 3600 * 1000;

static const ServerResource& resourceNamed(const QString& title)
{
    const ServerResource* resource = ServerResource::find(title);
    if (!resource) qFatal("There is no resource %s", qPrintable(title));
    return *resource;
}

static bool isNoHolding(const QString& name)
{
    static const QStringList names { "RealtimeTicket", "BattlePassCurrency", "winProgressionCurrency" };
    return names.contains(name) || name.startsWith("wheel");
}

void PlayerRecord::grant(const ServerReward& reward)
{
    const auto& [title, value] = reward;
    if (!isNoHolding(title)) {
        const ServerResource& resource = resourceNamed(title);
        if (resource.type == ServerResource::Type::collectable)
            hold(resource, value, collection(title)[value] + 1);
        else if (resource.type == ServerResource::Type::timely)
            hold(resource, countable, 0, std::max(expiry(title), m_server.now()) + value * qint64(1000));
        else
            change(title, value);
    }
    m_server.tell(RewardGranted { m_account, reward });
}

void PlayerRecord::grantAll(const ServerRewards& rewards)
{
    for (const ServerReward& reward : rewards)
        grant(reward);
}

bool PlayerRecord::charge(const QString& resource, int amount)
{
    return amount >= 0 && change(resource, -amount);
}

bool PlayerRecord::change(const QString& title, int by)
{
    const qint64 changed = qint64(amount(title)) + by;
    if (changed < 0 || !std::in_range<int>(changed)) return false;

    const ServerResource& resource = resourceNamed(title);
    qint64 until = expiry(title);
    if (resource.type == ServerResource::Type::mixed && until <= m_server.now()) until = m_server.now() + mixedWindow;
    if (by != 0) hold(resource, countable, int(changed), until);
    return true;
}

void PlayerRecord::hold(const ServerResource& resource, int collectable, int amount, qint64 expiry)
{
    m_server.store().run("REPLACE INTO holdings (account, resource, collectable, amount, expiry) VALUES (?, ?, ?, ?, ?)",
        { m_account, resource.id, collectable, amount, expiry });
}

int PlayerRecord::amount(const QString& resource) const
{
    QSqlQuery held = m_server.store().run(
        "SELECT amount FROM holdings WHERE account = ? AND resource = ? AND collectable = ? AND (expiry = 0 OR expiry > ?)",
        { m_account, resourceNamed(resource).id, countable, m_server.now() });
    return held.next() ? held.value(0).toInt() : 0;
}

qint64 PlayerRecord::expiry(const QString& resource) const
{
    QSqlQuery held = m_server.store().run(
        "SELECT expiry FROM holdings WHERE account = ? AND resource = ?", { m_account, resourceNamed(resource).id });
    return held.next() ? held.value(0).toLongLong() : 0;
}

std::map<int, int> PlayerRecord::collection(const QString& resource) const
{
    std::map<int, int> counts;
    QSqlQuery held = m_server.store().run("SELECT collectable, amount FROM holdings WHERE account = ? AND resource = ?",
        { m_account, resourceNamed(resource).id });
    while (held.next())
        counts[held.value(0).toInt()] = held.value(1).toInt();
    return counts;
}

ServerObjectArray PlayerRecord::holdings() const
{
    ServerObjectArray records;
    QSqlQuery held = m_server.store().run(
        "SELECT resource, collectable, amount, expiry FROM holdings WHERE account = ?", { m_account });
    while (held.next()) {
        ServerObjectMap record;
        record.put("resource_id", held.value(0).toInt()).put("amount", held.value(2).toInt());
        if (held.value(1).toInt() != countable) record.put("collectable_id", held.value(1).toInt());
        if (const qint64 expiry = held.value(3).toLongLong()) record.put("expire_date", expiry);
        records.add(record);
    }
    return records;
}
