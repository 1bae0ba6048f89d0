#pragma once

#include "server_clan.h"

/** What a player may do about clans, with every right checked. Each gives the reply. Scripted players go this way, too. */
class ClanAffairs {
public:
    enum class Measure { Promote, Demote, Kick, Mute };

    explicit ClanAffairs(const PlayerRecord& player);

    ServerObjectMap create(const ClanCharter& charter);
    ServerObjectMap edit(const ClanCharter& charter);
    /** Of a closed clan it only asks. */
    ServerObjectMap join(int clanId);
    ServerObjectMap invite(int player);
    /** An invitation to this player, or somebody's request to this player's clan. */
    ServerObjectMap acceptApplication(int id);
    ServerObjectMap leave();
    ServerObjectMap take(Measure measure, int member);
    ServerObjectMap sendLeaderMessage(const QString& text);

private:
    bool isLinked() const; ///< to an account of the platform
    std::optional<ServerObjectMap> obstacle(const ServerClan& clan, int player) const;
    ServerObjectMap apply(ServerClan& clan, int player, bool isInvite);

    PlayerRecord m_player;
    Server& m_server;
    ClanRegister m_clans;
    const ClanSeat m_seat;
    std::optional<ServerClan> m_clan;
};
