#pragma once

#include "server/core/player_record.h"

/** A message of the club or of a private chat, as the server passes it on. */
struct Said {
    int sender = -1;
    QString type = "message";
    QString message {};
    qint64 created = 0; ///< Unix milliseconds, by the server's clock
    int hash = 0;

    /** What a player has sent. Who and when isn't for them to say. */
    static Said by(const PlayerRecord& player, const ServerObjectMap& chatData);
    /** "invalid_message", "sticker_not_owned" or "master_not_owned"; empty when it may be passed on. */
    QString flaw(Server& server) const;

    template <class Fields> void fields(Fields& field)
    {
        field("sender_id", sender);
        field("type", type);
        field("message", message);
        field("created", created);
        field("message_hash", hash);
    }
};

/** Something for a scripted player to say, in the listener's language: a "greeting", an "answer" or a "remark". */
QString smallTalk(const PlayerRecord& listener, const QString& kind);
