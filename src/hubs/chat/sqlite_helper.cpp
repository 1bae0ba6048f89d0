#include "sqlite_helper.h"

#include "engine/game.h"
#include "wire/json.h"

#include <QDir>
#include <QJsonDocument>
#include <QJsonObject>
#include <QSqlDatabase>
#include <QSqlError>
#include <QSqlQuery>

static QString storedTime(const ChatMessage& message)
{
    return message.time.toLocalTime().toString("yyyy-MM-dd HH:mm:ss");
}

static QString storedText(const ChatMessage& message)
{
    return toJsonText(ServerObjectMap().put("type", nameOf(message.type)).put("msg", message.message));
}

static ChatMessage messageInRow(const QSqlQuery& row)
{
    using Type = ChatMessage::MessageType;
    const QString text = row.value(1).toString();
    const QJsonObject json = QJsonDocument::fromJson(text.toUtf8()).object();
    ChatMessage message { row.value(0).toInt(), Type::message, json["msg"].toString(text),
        QDateTime::fromString(row.value(2).toString(), Qt::ISODate) };
    if (json["msg"].isString()) message.type = fromName<Type>(json["type"].toString()).value_or(Type::message);
    if (!message.isReadable()) message.type = Type::message;
    return message;
}

SqliteHelper::SqliteHelper(const Game& game)
    : m_connection("chats " + QString::number(quintptr(this)))
{
    QDir().mkpath(game.folder());
    QSqlDatabase database = QSqlDatabase::addDatabase("QSQLITE", m_connection);
    database.setDatabaseName(game.folder() + "/chats_db");
    database.open();
    run("CREATE TABLE IF NOT EXISTS chat_messages (id INTEGER PRIMARY KEY AUTOINCREMENT,chat_id INTEGER,sender_id INTEGER,"
        "message TEXT,created DATETIME);");
}

SqliteHelper::~SqliteHelper()
{
    QSqlDatabase::removeDatabase(m_connection);
}

QSqlQuery SqliteHelper::run(const QString& sql, const QVariantList& values)
{
    QSqlQuery query(QSqlDatabase::database(m_connection, false));
    const bool prepared = query.prepare(sql);
    for (const QVariant& value : values)
        query.addBindValue(value);
    if (!prepared || !query.exec()) qWarning().noquote() << "The stored chats can't be used:" << query.lastError().text();
    return query;
}

bool SqliteHelper::insertChat(int chatId, const ChatMessage& message)
{
    return run("INSERT INTO chat_messages (chat_id, sender_id, message, created) VALUES (?, ?, ?, ?)",
        { chatId, message.userId, storedText(message), storedTime(message) })
        .isActive();
}

std::vector<ChatMessage> SqliteHelper::getChatMessages(int chatId)
{
    std::vector<ChatMessage> messages;
    QSqlQuery rows = run(
        "SELECT sender_id, message, created FROM chat_messages WHERE chat_id = ? ORDER BY id DESC LIMIT 100", { chatId });
    while (rows.next())
        messages.push_back(messageInRow(rows));
    std::ranges::reverse(messages);
    return messages;
}

int SqliteHelper::countAlike(int chatId, const ChatMessage& message)
{
    QSqlQuery count
        = run("SELECT count(*) FROM chat_messages WHERE chat_id = ? AND sender_id = ? AND created = ? AND message = ?",
            { chatId, message.userId, storedTime(message), storedText(message) });
    return count.next() ? count.value(0).toInt() : 0;
}

bool SqliteHelper::isConversationExists(int chatId)
{
    return run("SELECT id FROM chat_messages WHERE chat_id = ? LIMIT 1", { chatId }).next();
}

void SqliteHelper::deleteConversation(int chatId)
{
    run("DELETE FROM chat_messages WHERE chat_id = ?", { chatId });
}
