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
    const int rival = request.has("rivalId") ? request.get<qint32>("rivalId") : -1;
    const Search wish { table->first, table->second, ++m_lastNumber, m_server.now() + longestSearch, rival };
    if (const QString refusal = refusalFor(player, wish); !refusal.isEmpty()) return rejectInDuel(refusal);
    if (auto left = DuelReferee::of(m_server, player)) left->giveUp({}); // there is no way back into it
    if (rival < 0) forget(player); // the last rival can't turn down who seeks somebody else

    const auto waiting = std::ranges::find_if(m_searches, [&](const auto& search) {
        const auto& [other, theirs] = search;
        return other != player && theirs.table.id == wish.table.id && theirs.accepts(player) && wish.accepts(other)
            && isHere(other) && refusalFor(other, theirs).isEmpty();
    });
    if (rival >= 0 && waiting == m_searches.end()) return askForRevenge(player, wish);
    m_searches.insert_or_assign(player, wish);
    if (waiting != m_searches.end()) {
        seat(waiting->first, player);
        return {};
    }
    const auto patience = m_server.hasCompany(player) ? 10s : 5s;
    m_server.after(m_server.situations.instantOpponents ? 0s : patience,
        [this, player, number = m_lastNumber] { seatScriptedRival(player, number); });
    return {};
}

ServerObjectMap DuelLobby::cancel(int player)
{
    if (!m_searches.contains(player) && DuelReferee::of(m_server, player)) return rejectInDuel("game_has_begun");
    forget(player);
    return {};
}

void DuelLobby::forget(int player)
{
    m_searches.erase(player);
    PlayerRecord record = m_server.record(player);
    auto seat = record.load<DuelSeat>();
    const int rival = std::exchange(seat.rival, -1);
    if (rival < 0) return;
    record.save(seat);
    if (m_server.record(rival).load<DuelSeat>().rival == player) turnDown(rival);
}

// ---- revenge

bool DuelLobby::canAskForRevenge(int player, int rival) const
{
    return (ScriptedPlayer::find(rival) || isHere(rival)) && !m_searches.contains(rival)
        && m_server.record(rival).load<DuelSeat>().rival == player;
}

ServerObjectMap DuelLobby::askForRevenge(int player, const Search& wish)
{
    if (!canAskForRevenge(player, wish.rival)) return rejectInDuel("match_destroyed");
    m_searches.insert_or_assign(player, wish);
    m_server.record(wish.rival).push("RealtimeGame", ServerObjectMap().put("CMD", "RematchRequest"));
    if (!ScriptedPlayer::find(wish.rival)) return {};
    const auto thinking = m_server.situations.instantOpponents ? 0ms : 2000ms + 1ms * m_server.random().bounded(3000);
    m_server.after(thinking, [this, player, number = wish.number] { answerAsScripted(player, number); });
    return {};
}

void DuelLobby::answerAsScripted(int player, int number)
{
    if (!m_searches.contains(player) || m_searches.at(player).number != number) return;
    const Search& search = m_searches.at(player);
    const bool agrees = m_server.situations.instantOpponents || m_server.random().bounded(6) > 0;
    if (agrees && isHere(player) && canAskForRevenge(player, search.rival) && refusalFor(player, search).isEmpty())
        seat(player, search.rival);
    else
        turnDown(player);
}

/** The last rival won't come any more. */
void DuelLobby::turnDown(int player)
{
    m_searches.erase(player);
    m_server.record(player).push("RealtimeGame", ServerObjectMap().put("CMD", "MatchDestroyed"));
}

// ---- scripted rivals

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
