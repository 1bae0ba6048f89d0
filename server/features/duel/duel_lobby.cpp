#include "duel_lobby.h"

#include "duel_referee.h"
#include "server/core/scripted_players.h"
#include "server/core/server.h"
#include "server/hubs/free/free_play.h"
#include "server/hubs/tournaments/tournament_field.h"

using namespace std::chrono_literals;

static constexpr qint64 longestSearch = 60'000; ///< milliseconds; longer than the game looks for a rival

/** Empty when the player may sit down there. */
QString DuelLobby::refusalFor(int player, const DuelTable& table) const
{
    if (table.isFree()) return isFreeGameOn(GameKind::Duel) ? QString() : "free_game_is_not_active";
    const PlayerRecord record = m_server.record(player);
    const auto tournament = TournamentSchedule(m_server).find(table.tournamentId());
    if (!tournament || tournament->series->kind != GameKind::Duel || !tournament->isRunning(m_server.now()))
        return "tournament_is_not_running";
    if (record.level() < tournament->series->minLevel) return "low_level";
    if (record.amount("gem") < table.entrance) return "not enough gem";
    const bool hasTicket
        = record.expiry("goldenTicket") > m_server.now() || record.amount("ticket") >= tournament->series->entrance;
    return hasTicket ? QString() : "not_enough_ticket";
}

/** Who has quit is neither seated nor charged. */
bool DuelLobby::isHere(int player) const
{
    const Player* it = m_server.player(player);
    return it && !it->isAway();
}

ServerObjectMap DuelLobby::matchMake(int player, const ServerObjectMap& request)
{
    const auto table = DuelTable::find(request.get<qint32>("tableId"));
    if (!table || table->isFree() != request.get<bool>("isFreePlay")) return rejectInDuel("no_such_table");
    if (const QString refusal = refusalFor(player, *table); !refusal.isEmpty()) return rejectInDuel(refusal);
    if (auto left = DuelReferee::of(m_server, player)) left->giveUp({}); // there is no way back into it

    m_searches.erase(player);
    const auto waiting = std::ranges::find_if(m_searches, [&](const auto& search) {
        return search.second.tableId == table->id && isHere(search.first) && refusalFor(search.first, *table).isEmpty();
    });
    if (waiting != m_searches.end()) {
        seat(*table, waiting->first, player);
        return {};
    }
    m_searches[player] = { table->id, ++m_lastNumber, m_server.now() + longestSearch };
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
    const DuelTable table = DuelTable::find(m_searches.extract(player).mapped().tableId).value();
    std::vector<int> idle;
    for (const int rival : ScriptedPlayer::nearest(m_server.record(player).amount("exp")))
        if (idle.size() < ScriptedPlayer::peers && !DuelReferee::of(m_server, rival)) idle.push_back(rival);
    if (idle.empty() || !isHere(player) || !refusalFor(player, table).isEmpty()) return;
    seat(table, player, idle[size_t(m_server.random().bounded(int(idle.size())))]);
}

void DuelLobby::seat(const DuelTable& table, int player, int rival)
{
    for (const int seated : { player, rival }) {
        m_searches.erase(seated);
        if (table.isFree() || ScriptedPlayer::find(seated)) continue;
        TournamentField field(m_server, TournamentSchedule(m_server).find(table.tournamentId()).value());
        const bool paid = field.enter(seated).isEmpty()
            && (table.entrance == 0 || m_server.record(seated).charge("gem", table.entrance));
        if (!paid) return m_server.store().fail("A duel's entrance wasn't paid");
    }
    if (m_server.random().bounded(2)) std::swap(player, rival);
    DuelReferee::begin(m_server, table, player, rival);
}
