#pragma once

#include "chat_message.h"

class QSqlQuery;

/**
 * The private messages on this device; the server hands each out only while it is new. Make one for each use.
 *
 * What fails is logged, and reads as nothing. A damaged file, or one that can't be read, is set aside and a new one begun.
 */
class SqliteHelper {
public:
    explicit SqliteHelper(const Game& game);
    ~SqliteHelper();
    SqliteHelper(const SqliteHelper&) = delete;
    SqliteHelper& operator=(const SqliteHelper&) = delete;

    void begin(); ///< many rows that reach the disk together: each alone takes it some milliseconds
    bool commit(); ///< false when they couldn't be stored
    bool insertChat(int chatId, const ChatMessage& message); ///< false when it couldn't be stored
    std::vector<ChatMessage> getChatMessages(int chatId); ///< the newest 100, the oldest first
    /** Whether this message is stored. Rows know the time only to the second, and a server may have rounded it up. */
    bool has(int chatId, const ChatMessage& message);
    bool isConversationExists(int chatId);
    void deleteConversation(int chatId);

private:
    void open();
    QSqlQuery run(const QString& sql, const QVariantList& values = {});
    QSqlQuery attempt(const QString& sql, const QVariantList& values = {});

    const QString m_connection; ///< Qt's name for it
    const QString m_path;
};
