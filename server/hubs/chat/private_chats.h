#pragma once

#include "said.h"

class Store;

/** One player's private conversations. */
class PrivateChats {
public:
    explicit PrivateChats(const PlayerRecord& player);

    std::optional<int> chatWith(int partner) const;
    /** Keeps a message to this player, who hears of it if they are here. Gives the id of its chat, which may be new. */
    int receive(Said said);

    ServerObjectArray conversations() const;
    /** The partner's latest, the newest first. Nothing of a chat that isn't this player's. */
    ServerObjectArray latest(int chat, int count) const;
    void setRead(int chat);

private:
    PlayerRecord m_player;
    Store& m_store;
};
