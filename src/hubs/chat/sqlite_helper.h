#pragma once

#include "chat_message.h"

class QSqlQuery;

/**
 * The private messages on this device; the server hands each out only while it is new. Make one for each use.
 *
 * What fails is logged, and reads as nothing.
 */
class SqliteHelper {
public:
    explicit SqliteHelper(const Game& game);
    ~SqliteHelper();
    SqliteHelper(const SqliteHelper&) = delete;
    SqliteHelper& operator=(const SqliteHelper&) = delete;

    bool insertChat(int chatId, const ChatMessage& message);
    std::vector<ChatMessage> getChatMessages(int chatId); ///< the newest 100, the oldest first
    /** The rows that can't be told from this message: they know its time only to the second. */
    int countAlike(int chatId, const ChatMessage& message);
    bool isConversationExists(int chatId);
    void deleteConversation(int chatId);

private:
    QSqlQuery run(const QString& sql, const QVariantList& values = {});

    const QString m_connection; ///< Qt's name for it
};
