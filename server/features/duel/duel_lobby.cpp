#include "duel_lobby.h"

#include "duel_referee.h"
#include "server/core/scripted_players.h"
#include "server/core/server.h"

using namespace std::chrono_literals;

static constexpr qint64 longestSearch = 70'000; ///< milliseconds; longer than any game looks for a rival

/** Empty when the player may sit down there. */
QString DuelLobby::refusalFor(int player, const Search& search) const
{
    return search.house.refusal(m_server.record(player), search.table);
}

/** Who has quit is neither seated nor charged. */
bool DuelLobby::isHere(int player) const
{
    const Player* it = m_server.player(player);
    return it && !it->isAway();
}

ServerObjectMap DuelLobby::matchMake(int player, const ServerObjectMap& request)
{
    const auto table = m_server.the<DuelHouses>().find(request.get<qint32>("tableId"));
    if (!table || table->first.isFree() != request.get<bool>("isFreePlay")) return rejectInDuel("no_such_table");
    const Search wish { table->first, table->second, ++m_lastNumber, m_server.now() + longestSearch };
    if (const QString refusal = refusalFor(player, wish); !refusal.isEmpty()) return rejectInDuel(refusal);
    if (auto left = DuelReferee::of(m_server, player)) left->giveUp({}); // there is no way back into it

    const auto waiting = std::ranges::find_if(m_searches, [&](const auto& search) {
        const auto& [rival, theirs] = search;
        return rival != player && theirs.table.id == wish.table.id && isHere(rival) && refusalFor(rival, theirs).isEmpty();
    });
    m_searches.insert_or_assign(player, wish);
    if (waiting != m_searches.end()) {
        seat(waiting->first, player);
        return {};
    }
    m_server.after(m_server.situations.instantOpponents ? 0s : 10s,
        [this, player, number = m_lastNumber] { seatScriptedRival(player, number); });
    return {};
}

ServerObjectMap DuelLobby::cancel(int player)
{
    if (!m_searches.erase(player) && DuelReferee::of(m_server, player)) return rejectInDuel("game_has_begun");
    return {};
}

void DuelLobby::seatScriptedRival(int player, int number)
{
    if (!m_searches.contains(player) || m_searches.at(player).number != number) return;
    if (!isHere(player) && m_server.now() < m_searches.at(player).until) {
        m_server.after(2s, [this, player, number] { seatScriptedRival(player, number); });
        return;
    }
    std::vector<int> idle;
    for (const int rival : ScriptedPlayer::nearest(m_server.record(player).amount("exp")))
        if (idle.size() < ScriptedPlayer::peers && !DuelReferee::of(m_server, rival)) idle.push_back(rival);
    if (idle.empty() || !isHere(player) || !refusalFor(player, m_searches.at(player)).isEmpty())
        m_searches.erase(player);
    else
        seat(player, idle[size_t(m_server.random().bounded(int(idle.size())))]);
}

/** A scripted rival has not searched, and pays nothing. */
void DuelLobby::seat(int player, int rival)
{
    const DuelTable table = m_searches.at(player).table;
    std::map<int, ServerRewards> paid;
    for (const int seated : { player, rival }) {
        const auto search = m_searches.extract(seated);
        if (search.empty()) continue;
        PlayerRecord record = m_server.record(seated);
        paid[seated] = search.mapped().house.charge(record, table);
    }
    if (m_server.random().bounded(2)) std::swap(player, rival);
    DuelReferee::begin(m_server, table, player, rival, paid);
}
