#include "shares.h"

#include "server_log.h"

ServerObjectMap Shares::of(PlayerRecord& player, ServerObjectMap reply) const
{
    for (const Share& share : m_shares)
        joinShare(reply, share(player));
    return reply;
}

static bool haveOneName(const ServerValue& one, const ServerValue& other)
{
    const auto *a = std::get_if<ServerObjectMap>(&one), *b = std::get_if<ServerObjectMap>(&other);
    const auto same = [&](const char* key) { return a->has(key) && b->has(key) && *a->find(key) == *b->find(key); };
    return a && b && (same("id") || same("key"));
}

static ServerObjectArray joinedLists(const QString& key, const ServerObjectArray& first, const ServerObjectArray& second)
{
    ServerObjectArray both = first;
    for (int i = 0; i < second.size(); ++i) {
        for (int known = 0; known < first.size(); ++known)
            if (haveOneName(*first.find(known), *second.find(i)))
                broughtTwice("row", QStringLiteral("%1[%2]").arg(key).arg(known));
        both.add(*second.find(i));
    }
    return both;
}

void joinShare(ServerObjectMap& whole, const ServerObjectMap& share)
{
    for (const QString& key : share.keys()) {
        const ServerValue *known = whole.find(key), &added = *share.find(key);
        const auto* list = std::get_if<ServerObjectArray>(known);
        const auto* map = std::get_if<ServerObjectMap>(known);
        if (!known) {
            whole.put(key, added);
        } else if (list && known->index() == added.index()) {
            whole.put(key, joinedLists(key, *list, std::get<ServerObjectArray>(added)));
        } else if (map && known->index() == added.index()) {
            ServerObjectMap both = *map;
            joinShare(both, std::get<ServerObjectMap>(added));
            whole.put(key, both);
        } else {
            broughtTwice("key", key);
        }
    }
}
