#pragma once

#include "player_record.h"

struct WaitingReward {
    int id = -1;
    QString type; ///< "General", "TournamentReward", "MasterSetReward" or "AlbumReward"
    QString title; ///< by type: the key of a text, a JSON text, or an album's id
    ServerObjectMap rewards; ///< a reward object

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("type"), type);
        field("title", title);
        field("rewards", rewards);
    }
};

/** What waits on a player's rewards page until it is collected. `write(listed())` is the list that replies bring. */
class WaitingRewards {
public:
    explicit WaitingRewards(const PlayerRecord& player)
        : m_player(player)
    {
    }

    void add(const QString& type, const QString& title, const ServerRewards& rewards);
    std::vector<WaitingReward> all() const; ///< the oldest first
    /** The same, but of a long list the older ones are now a single reward with all that was in them. */
    std::vector<WaitingReward> listed();
    /** Grants it, and it waits no more. Nothing when the player has none with this id. */
    std::optional<WaitingReward> collect(int id);

private:
    PlayerRecord m_player;
};
