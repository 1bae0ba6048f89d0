#pragma once

#include "server/core/player_record.h"

enum class ClanRole { leader, co_leader, member };

inline const auto& wireNames(ClanRole)
{
    return enumNames<ClanRole>();
}

/** A player's place in the clans. */
struct ClanSeat {
    static constexpr auto key = "clan seat";

    int clan = 0; ///< 0: none
    ClanRole role = ClanRole::member;
    bool muted = false;
    qint64 bannedUntil = 0; ///< from the chat, for what others have reported
    qint64 leaderMessageAt = 0;
    QString leaderMessage {};

    bool leads() const { return clan != 0 && role != ClanRole::member; }

    template <class Fields> void fields(Fields& field)
    {
        field("clan", clan);
        field("role", role);
        field("muted", muted);
        field("banned_until", bannedUntil);
        field("leader_message_at", leaderMessageAt);
        field("leader_message", leaderMessage);
    }
};

/** What its leader says of a clan. */
struct ClanCharter {
    QString name, description, type;
    int logo = 0, requiredLevel = 0;

    bool isOpen() const { return type == "open"; }

    template <class Fields> void fields(Fields& field)
    {
        field(required("name"), name);
        field("description", description);
        field(required("type"), type);
        field(required("logo"), logo);
        field(required("required_level"), requiredLevel);
    }
};

/** Somebody has asked to join, or was invited. */
struct ClanApplication {
    int id = 0, player = 0;
    bool isInvite = false;

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("player", player);
        field("is_invite", isInvite);
    }
};

/** Somebody who was sent away, and may not come back yet. */
struct ClanExile {
    int player = 0;
    qint64 until = 0;

    template <class Fields> void fields(Fields& field)
    {
        field("player", player);
        field("until", until);
    }
};

/** One clan as it is kept: its charter, and who is, was or wants to be in it. */
struct ServerClan {
    static constexpr auto key = "clan";

    int id = 0;
    ClanCharter charter;
    std::vector<int> members {}; ///< in the order in which they came
    std::vector<ClanApplication> applications {};
    std::vector<ClanExile> exiles {};
    std::vector<int> leftMuted {}; ///< who comes back is muted still

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("charter", charter);
        field("members", members);
        field("applications", applications);
        field("exiles", exiles);
        field("left_muted", leftMuted);
    }
};

/** Keeps the clans, and tells their members of every change. Whether somebody may make it is for the caller to see. */
class ClanRegister {
public:
    explicit ClanRegister(Server& server)
        : m_server(server)
    {
    }

    std::optional<ServerClan> find(int id) const;
    std::optional<ServerClan> of(int player) const { return find(seatOf(player).clan); }
    std::vector<ServerClan> all() const;
    ClanSeat seatOf(int player) const;
    void save(const ServerClan& clan);
    int nextId(); ///< for an application or an entry of a chat

    /** As replies bring it. Its score and rank are a tournament's business. */
    static ServerObjectMap told(const ServerClan& clan);

    ServerClan found(const ClanCharter& charter, int leader);
    void admit(ServerClan& clan, int player);
    /** For "leave" or "kick". A leader is followed by the senior of the highest rank, and the last one ends the clan. */
    void dismiss(ServerClan& clan, int player, const QString& why);
    /** Keeps a member's changed seat. `what` is the announcement of that. */
    void reseat(const ServerClan& clan, int player, const ClanSeat& seat, const QString& what);
    void tellMembers(const ServerClan& clan) const;

private:
    int lastClan() const;

    Server& m_server;
};

// What the rest of the feature hears, see `Server::tell`

struct ClanJoined {
    int player, clan;
};
struct ClanLeft {
    int player;
};
struct ClanApplied {
    int clan;
    ClanApplication application;
};
