#pragma once

#include "wire/server_object.h"

#include <functional>

class PlayerRecord;

/**
 * A reply that several features make together.
 *
 *     server.homeData.add([](PlayerRecord& player) { return ServerObjectMap().put("piggy", write(player.load<Piggy>())); });
 */
class Shares {
public:
    using Share = std::function<ServerObjectMap(PlayerRecord&)>;

    void add(Share share) { m_shares.push_back(std::move(share)); }
    /** All shares, joined with what the reply has so far. */
    ServerObjectMap of(PlayerRecord& player, ServerObjectMap reply = {}) const;

private:
    std::vector<Share> m_shares;
};

/** Under one key, lists follow each other and maps are joined. Other values twice are fatal, like an "id" or a "key" is. */
void joinShare(ServerObjectMap& whole, const ServerObjectMap& share);
