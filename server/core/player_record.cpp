#include "player_record.h"

#include "events.h"
#include "levels.h"
#include "scripted_players.h"
#include "server.h"
#include "server_log.h"
#include "wire/json.h"
#include "wire/wire.h"

#include <QJsonDocument>

PlayerRecord::PlayerRecord(const Player& player)
    : PlayerRecord(player.server(), player.id().value())
{
}

PlayerRecord::PlayerRecord(Server& server, int account)
    : m_server(server)
    , m_account(account)
{
}

ServerObjectMap PlayerRecord::profile() const
{
    QSqlQuery account = m_server.store().run("SELECT name, avatar, dice_cover FROM accounts WHERE id = ?", { m_account });
    if (!account.next()) return {};
    ServerObjectMap card;
    card.put("user_id", m_account)
        .put("name", account.value(0).toString())
        .put("avatar_parts", account.value(1).toString())
        .put("dice_cover", account.value(2).toInt())
        .put("exp", amount("exp"));
    return m_server.tell(ProfileShown { m_account, card }).profile;
}

int PlayerRecord::level() const
{
    return levelAt(amount("exp"));
}

bool PlayerRecord::isHere() const
{
    return ScriptedPlayer::find(m_account) || m_server.player(m_account);
}

qint64 PlayerRecord::lastHere() const
{
    if (isHere()) return m_server.now();
    QSqlQuery login = m_server.store().run("SELECT last_login FROM accounts WHERE id = ?", { m_account });
    return login.next() ? login.value(0).toLongLong() : 0;
}

static ServerObjectMap settingIn(const QSqlQuery& row)
{
    return ServerObjectMap()
        .put("id", row.value("id").toInt())
        .put("type", row.value("type").toString())
        .put("key", row.value("key").toString())
        .put("value", row.value("value").toString());
}

ServerObjectMap PlayerRecord::set(const QString& type, const QString& key, const QString& value)
{
    Store& store = m_server.store();
    store.run("INSERT INTO settings (account, type, key, value) VALUES (?, ?, ?, ?) ON CONFLICT DO UPDATE SET value = "
              "excluded.value",
        { m_account, type, key, value });
    QSqlQuery kept
        = store.run("SELECT * FROM settings WHERE account = ? AND type = ? AND key = ?", { m_account, type, key });
    return kept.next() ? settingIn(kept) : ServerObjectMap();
}

std::optional<QString> PlayerRecord::setting(const QString& type, const QString& key) const
{
    QSqlQuery kept = m_server.store().run(
        "SELECT value FROM settings WHERE account = ? AND type = ? AND key = ?", { m_account, type, key });
    return kept.next() ? std::optional(kept.value(0).toString()) : std::nullopt;
}

ServerObjectArray PlayerRecord::settings() const
{
    ServerObjectArray records;
    QSqlQuery known = m_server.store().run("SELECT * FROM settings WHERE account = ?", { m_account });
    while (known.next())
        records.add(settingIn(known));
    return records;
}

static QString recordName(const QString& key, const QString& name)
{
    return key + '/' + name;
}

ServerObjectMap PlayerRecord::loadMap(const QString& key, const QString& name) const
{
    QSqlQuery kept = m_server.store().run(
        "SELECT record FROM records WHERE name = ? AND account = ?", { recordName(key, name), m_account });
    if (!kept.next()) return {};
    QString why;
    const ServerObjectMap record = Wire::decode(kept.value(0).toByteArray(), &why).value_or(ServerObjectMap());
    if (!why.isEmpty()) record.fail(why);
    return record;
}

void PlayerRecord::saveMap(const QString& key, const QString& name, const ServerObjectMap& record)
{
    if (record.isEmpty())
        m_server.store().run("DELETE FROM records WHERE name = ? AND account = ?", { recordName(key, name), m_account });
    else
        m_server.store().run(
            "REPLACE INTO records VALUES (?, ?, ?)", { recordName(key, name), m_account, Wire::encode(record) });
}

void PlayerRecord::unreadable(const QString& key, const QString& name, const QString& why, bool isPaidFor) const
{
    Store& store = m_server.store();
    const QString kept = recordName(key, name), aside = "unreadable " + kept;
    const QString what = QStringLiteral("The record %1 of account %2 can't be read: %3").arg(kept).arg(m_account).arg(why);
    if (isPaidFor) {
        store.fail(what);
        const auto tell = [player = *this] { player.notify("Purchase", {}, "purchase_unreadable"); };
        m_server.time().after({}, tell); // what fails can't send anything
    } else {
        store.run("UPDATE OR REPLACE records SET name = ? WHERE name = ? AND account = ?", { aside, kept, m_account });
        store.whenKept(
            [=] { qCCritical(serverLog).noquote() << what << "- it begins anew, and the old one is now" << aside; });
    }
}

std::vector<int> PlayerRecord::accountsWith(Server& server, const QString& key, const QString& name)
{
    std::vector<int> accounts;
    QSqlQuery kept = server.store().run("SELECT account FROM records WHERE name = ?", { recordName(key, name) });
    while (kept.next())
        accounts.push_back(kept.value(0).toInt());
    return accounts;
}

void PlayerRecord::push(const QString& cmd, const ServerObjectMap& params) const
{
    if (Player* player = m_server.player(m_account)) player->send(cmd, params);
}

void PlayerRecord::notify(
    const QString& type, const ServerObjectMap& data, const QString& body, const QStringList& details) const
{
    ServerObjectArray arguments;
    for (const QString& detail : details)
        arguments.add(detail);
    const QString text = QJsonDocument(toJson(data)).toJson(QJsonDocument::Compact);
    push("PushMessage", ServerObjectMap().put("type", type).put("d", text).put("body", body).put("body_args", arguments));
}
