#include "private_chats.h"

#include "server/core/server.h"

static Said saidIn(const QSqlQuery& row)
{
    return { row.value("sender").toInt(), row.value("type").toString(), row.value("message").toString(),
        row.value("created").toLongLong() };
}

PrivateChats::PrivateChats(const PlayerRecord& player)
    : m_player(player)
    , m_store(player.server().store())
{
}

std::optional<int> PrivateChats::chatWith(int partner) const
{
    QSqlQuery chat = m_store.run("SELECT id FROM chats WHERE low = ? AND high = ?",
        { std::min(partner, m_player.id()), std::max(partner, m_player.id()) });
    return chat.next() ? std::optional(chat.value(0).toInt()) : std::nullopt;
}

int PrivateChats::receive(Said said)
{
    m_store.run("INSERT OR IGNORE INTO chats (low, high) VALUES (?, ?)",
        { std::min(said.sender, m_player.id()), std::max(said.sender, m_player.id()) });
    const int chat = chatWith(said.sender).value_or(-1);
    // Messages have no id: games tell equal ones apart by their second
    QSqlQuery last = m_store.run("SELECT max(created) FROM chat_messages WHERE chat = ?", { chat });
    if (last.next()) said.created = std::max(said.created / 1000 * 1000, last.value(0).toLongLong() + 1000);
    m_store.run("INSERT INTO chat_messages (chat, sender, receiver, type, message, created) VALUES (?, ?, ?, ?, ?, ?)",
        { chat, said.sender, m_player.id(), said.type, said.message, said.created });
    m_player.notify("Chat", ServerObjectMap().put("chat_data", write(said)).put("chat_id", chat), "chat_push",
        { m_player.server().record(said.sender).profile().get<QString>("name") });
    return chat;
}

ServerObjectArray PrivateChats::conversations() const
{
    ServerObjectArray list;
    QSqlQuery rows = m_store.run("SELECT chat, sender, receiver, type, message, max(created) AS created "
                                 "FROM chat_messages WHERE chat IN (SELECT id FROM chats WHERE low = ? OR high = ?) "
                                 "GROUP BY chat",
        { m_player.id(), m_player.id() });
    while (rows.next()) {
        const Said last = saidIn(rows);
        const int chat = rows.value("chat").toInt();
        const int partner = last.sender == m_player.id() ? rows.value("receiver").toInt() : last.sender;
        QSqlQuery news = m_store.run(
            "SELECT count(*) FROM chat_messages WHERE chat = ? AND sender = ? AND unread", { chat, last.sender });
        const QString preview = last.type == "sticker" ? "sticker"
            : last.type == "join_clan_request"         ? "join_clan_request_message"
                                                       : last.message;
        list.add(m_player.server()
                .record(partner)
                .profile()
                .put("id", chat)
                .put("last_sender", last.sender)
                .put("last_message", preview)
                .put("new_messages_count", news.next() ? news.value(0).toInt() : 0)
                .put("updated", last.created));
    }
    return list;
}

ServerObjectArray PrivateChats::latest(int chat, int count) const
{
    ServerObjectArray messages;
    QSqlQuery rows = m_store.run("SELECT * FROM chat_messages WHERE chat = ? AND receiver = ? ORDER BY created DESC LIMIT ?",
        { chat, m_player.id(), std::max(0, count) });
    while (rows.next())
        messages.add(write(saidIn(rows)).put("chat_id", chat));
    return messages;
}

void PrivateChats::setRead(int chat)
{
    m_store.run("UPDATE chat_messages SET unread = 0 WHERE chat = ? AND receiver = ? AND unread", { chat, m_player.id() });
}
