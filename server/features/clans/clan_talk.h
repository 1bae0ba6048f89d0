#pragma once

#include "server_clan.h"

struct ClanEntry {
    int id = 0, uid = 0, sender = 0;
    QString type, content;
    ClanRole role = ClanRole::member;
    qint64 created = 0;
    std::vector<int> reporters {};

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("uid", uid);
        field("sender", sender);
        field("message_type", type);
        field("content", content);
        field("clan_user_type", role);
        field("created", created);
        field("reporters", reporters);
    }
};

/** One clan's chat. */
class ClanTalk {
public:
    ClanTalk(Server& server, const ServerClan& clan);

    ServerObjectArray history() const; ///< the oldest first
    /** Keeps it and passes it on to all members, the sender too. */
    void say(int sender, const QString& type, const QString& content, int uid = 0);

    // What a member asks for. Each gives the reply.

    ServerObjectMap send(int member, const ServerObjectMap& message);
    ServerObjectMap takeChallenge(int member, int entryId);
    ServerObjectMap report(int member, int entryId);

private:
    ServerObjectMap told(const ClanEntry& entry) const;
    void passOn(const ClanEntry& entry) const;
    void save();

    Server& m_server;
    const ServerClan m_clan;
    std::vector<ClanEntry> m_entries;
};

/** A member has written something. */
struct ClanTalked {
    int player, clan;
    std::optional<int> challenge; ///< the entry, if it is one
};
