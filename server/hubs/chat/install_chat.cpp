#include "install_chat.h"

#include "server/core/server.h"

void installChat(Server& server)
{
    server.migrate("chats",
        {
            "CREATE TABLE chats (id INTEGER PRIMARY KEY, low INTEGER, high INTEGER, UNIQUE (low, high))",
            "CREATE TABLE chat_messages (chat INTEGER, sender INTEGER, receiver INTEGER, type TEXT, message TEXT, "
            "created INTEGER, unread INTEGER DEFAULT 1, PRIMARY KEY (chat, created))",
        });
}
