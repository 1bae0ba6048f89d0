#include "sqlite_helper.h"

#include "engine/game.h"
#include "engine/json_file.h"
#include "wire/json.h"

#include <QDir>
#include <QFileInfo>
#include <QJsonDocument>
#include <QJsonObject>
#include <QSqlDatabase>
#include <QSqlError>
#include <QSqlQuery>

static QString storedTime(const QDateTime& time)
{
    return time.toLocalTime().toString("yyyy-MM-dd HH:mm:ss");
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

static bool tellsOfDamage(const QSqlError& error)
{
    const int code = error.nativeErrorCode().toInt() & 0xff; // above it stands where
    return code == 11 || code == 26; // SQLITE_CORRUPT, SQLITE_NOTADB
}

SqliteHelper::SqliteHelper(const Game& game)
    : m_connection("chats " + QString::number(quintptr(this)))
    , m_path(game.folder() + "/chats_db")
{
    QDir().mkpath(game.folder());
    QSqlDatabase::addDatabase("QSQLITE", m_connection).setDatabaseName(m_path);
    open();
}

SqliteHelper::~SqliteHelper()
{
    QSqlDatabase::removeDatabase(m_connection);
}

void SqliteHelper::open()
{
    QSqlDatabase::database(m_connection); // opens it
    QFile::setPermissions(m_path, QFile::ReadOwner | QFile::WriteOwner);
    attempt("CREATE TABLE IF NOT EXISTS chat_messages (id INTEGER PRIMARY KEY AUTOINCREMENT,chat_id INTEGER,"
            "sender_id INTEGER,message TEXT,created DATETIME);");
}

QSqlQuery SqliteHelper::run(const QString& sql, const QVariantList& values)
{
    QSqlQuery query = attempt(sql, values);
    const QFileInfo file(m_path); // a sound one may fail to open, too: when the game has too many open
    if (tellsOfDamage(query.lastError()) || !file.isFile() || !file.isReadable()) {
        qWarning("The stored chats are damaged, and begin anew");
        query.clear();
        QSqlDatabase::database(m_connection, false).close();
        JsonFile(m_path).setAside();
        open();
        query = attempt(sql, values);
    }
    if (!query.isActive()) qWarning().noquote() << "The stored chats can't be used:" << query.lastError().text();
    return query;
}

QSqlQuery SqliteHelper::attempt(const QString& sql, const QVariantList& values)
{
    QSqlQuery query(QSqlDatabase::database(m_connection, false));
    if (!query.prepare(sql)) return query;
    for (const QVariant& value : values)
        query.addBindValue(value);
    query.exec();
    return query;
}

void SqliteHelper::begin()
{
    attempt("BEGIN");
}

bool SqliteHelper::commit()
{
    return attempt("COMMIT").isActive();
}

bool SqliteHelper::insertChat(int chatId, const ChatMessage& message)
{
    return run("INSERT INTO chat_messages (chat_id, sender_id, message, created) VALUES (?, ?, ?, ?)",
        { chatId, message.userId, storedText(message), storedTime(message.time) })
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

bool SqliteHelper::has(int chatId, const ChatMessage& message)
{
    return run("SELECT id FROM chat_messages WHERE chat_id = ? AND sender_id = ? AND message = ? AND created IN (?, ?)",
        { chatId, message.userId, storedText(message), storedTime(message.time), storedTime(message.time.addMSecs(999)) })
        .next();
}

bool SqliteHelper::isConversationExists(int chatId)
{
    return run("SELECT id FROM chat_messages WHERE chat_id = ? LIMIT 1", { chatId }).next();
}

void SqliteHelper::deleteConversation(int chatId)
{
    run("DELETE FROM chat_messages WHERE chat_id = ?", { chatId });
}
