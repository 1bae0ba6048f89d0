#pragma once

#include "chat/chat_lines.h"
#include "data/user_profile_data.h"

enum class ClanMessageType { message, sticker, master, announcement, challenge };
enum class AnnouncementType { join, leave, kick, promote, demote, ban, mute, unmute };

/** An entry of the clan's chat. */
struct ClanChatMessage {
    int id = 0; ///< the server's; 0 until its echo has come
    int uid = 0; ///< below 0: by which the sender knows the echo
    ClanMessageType messageType = ClanMessageType::message;
    ClanUserType clanUserType = ClanUserType::member;
    /** The text; of a sticker "3_12"; a master's id; an AnnouncementType; of a challenge the JSON of who has taken it. */
    QString content {};
    qint64 created = 0; ///< Unix milliseconds
    std::optional<UserProfileData> sender {}; ///< an edit and an echo need none

    ServerObjectMap wrapToServerObject() const;
    /** Nothing, when it has no sender or isn't what its type says. */
    std::optional<ChatLine> line(Game& game) const;

    template <class Fields> void fields(Fields& field)
    {
        field(required("message_type"), messageType);
        field(required("clan_user_type"), clanUserType);
        field(required("content"), content);
        field(required("created"), created);
        field("uid", uid);
        field(required("id"), id);
        field("user_data", sender);
    }
};
