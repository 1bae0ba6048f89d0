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

    /** Gives the row's id; 0: it couldn't be stored. */
    int insertChat(int chatId, const ChatMessage& message);
    void moveToEnd(int row, int chatId); ///< of this conversation
    void deleteChat(int row);
    std::vector<ChatMessage> getChatMessages(int chatId); ///< the newest 100, the oldest first
    /** The rows that can't be told from this message: they know its time only to the second. */
    int countAlike(int chatId, const ChatMessage& message);
    bool isConversationExists(int chatId);
    void deleteConversation(int chatId);
    std::vector<int> negativeChatIds(); ///< which the server never gives
    /** What this sender has said in the one until then goes over to the other. The rest of it goes. */
    void settle(int from, int senderId, int to, const QDateTime& until);

private:
    void open();
    QSqlQuery run(const QString& sql, const QVariantList& values = {});
    QSqlQuery attempt(const QString& sql, const QVariantList& values = {});

    const QString m_connection; ///< Qt's name for it
    const QString m_path;
};
