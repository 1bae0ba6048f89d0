#pragma once

#include "online_game.h"

class Store;

/** The online games in the server's file. */
class GameStore {
public:
    explicit GameStore(Store& store);

    void add(OnlineGame& game); ///< which gets its id
    void save(const OnlineGame& game);
    void remove(const OnlineGame& game);

    std::optional<OnlineGame> find(int id) const;
    std::vector<OnlineGame> all() const;
    /** Those that a player takes part in; with `nobody`, those that have a free seat. The oldest first. */
    std::vector<OnlineGame> of(int player) const;

private:
    Store& m_store;
};
