#pragma once

#include "chat_lines.h"
#include "wire/fields.h"

/** A clan invites the player, or somebody asks to join the player's. Only the server writes these. */
struct JoinClanRequestMessage {
    int requestId = 0;
    int clanId = 0;
    QString clanName;
    bool isInvite = false;

    template <class Fields> void fields(Fields& field)
    {
        field("req_id", requestId);
        field("clan_id", clanId);
        field("clan_name", clanName);
        field("is_invite", isInvite);
    }
};

/** A message of the club or of a private chat. */
struct ChatMessage {
    enum class MessageType { message, sticker, master, join_clan_request };

    int userId = -1;
    MessageType type = MessageType::message;
    QString message {}; ///< the text; of a sticker "3*12", of a master its id, of a clan's request JSON
    QDateTime time {};
    int messageHash = 0; ///< by which the sender knows its echo; -1: it came without

    /** What the player says now. */
    static ChatMessage of(Game& game, const ChatContent& content);
    /** Nothing, when it isn't what its type says. */
    static std::optional<ChatMessage> createFrom(const ServerObjectMap& chatData);
    ServerObjectMap wrapToServerObject() const;

    bool isReadable() const; ///< the text is what the type says
    std::optional<JoinClanRequestMessage> clanRequest() const;
    ChatLine line(Game& game) const;
    QString getDisplayMessage(Game& game) const; ///< for the list of conversations
};
