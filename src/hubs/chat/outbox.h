#pragma once

#include "chat_message.h"
#include "engine/component.h"
#include "link/command.h"

/** What the player says in private, until the server has taken it. Then it joins the history of its conversation. */
class Outbox : public Component {
public:
    struct Entry {
        int partnerId;
        ChatMessage message;
        Outcome<RequestEnd> end;
    };

    explicit Outbox(Game& game);

    /** Sends one message after the other. When one isn't taken, those behind it are refused without an error. */
    Entry send(int partnerId, const ChatMessage& message);
    std::vector<Entry> waiting(int partnerId); ///< in their order

private:
    Routine deliver(Entry entry, std::optional<Outcome<RequestEnd>> before, Promise<RequestEnd> end);
    RequestEnd lose(int partnerId);

    std::vector<Entry> m_entries;
};
