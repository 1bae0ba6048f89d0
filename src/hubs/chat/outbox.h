#pragma once

#include "chat_message.h"
#include "engine/component.h"
#include "link/command.h"

/** What the player says in private, until the server has taken it. Then it joins the history of its conversation. */
class Outbox : public Component {
public:
    struct Word {
        int partnerId;
        ChatMessage message;
        Outcome<RequestEnd> end;
    };

    explicit Outbox(Game& game);

    /** Sends one word after the other. When one isn't taken, those behind it are refused without an error. */
    Word send(int partnerId, const ChatMessage& message);
    std::vector<Word> waiting(int partnerId); ///< in their order

private:
    Routine deliver(Word word, std::optional<Outcome<RequestEnd>> before, Promise<RequestEnd> end);
    RequestEnd lose(int partnerId);

    std::vector<Word> m_words;
};
