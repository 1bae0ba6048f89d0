#include "board_host.h"

#include "board_terms.h"
#include "server/core/scripted_players.h"
#include "server/core/server.h"
#include "server/hubs/tournaments/tournament_field.h"

static constexpr int firstRivals = 3;
static constexpr int latecomerAfter = 90; // seconds in which a person may take the free seat
static constexpr qint64 unwatchedPause = 80 * 60'000, watchedPause = 3 * 60'000; // between two rolls of a rival

static ServerObjectMap noActiveTournament()
{
    return ServerObjectMap().put("no_active_tournament", true);
}

std::optional<ServerTournament> BoardHost::running(int tournamentId) const
{
    const auto found = TournamentSchedule(m_server).find(tournamentId);
    return found && found->series->kind == GameKind::Board && found->isRunning(m_server.now()) ? found : std::nullopt;
}

// ---- what people ask

ServerObjectMap BoardHost::playMatch(int player, int tournamentId)
{
    const auto tournament = running(tournamentId);
    if (!tournament) return noActiveTournament();
    if (m_server.record(player).level() < tournament->series->minLevel) return refuse("low_level");

    auto all = m_server.commonRecord().load<BoardMatches>();
    BoardMatch& match = seat(all, player, *tournament);
    catchUp(match);
    for (const BoardSeat& seat : match.seats)
        if (m_server.now() - seat.lastRoll > watchedPause) planRoll(match.id, seat.player);
    planLatecomer(match.id);
    m_server.commonRecord().save(all);

    ServerObjectMap reply;
    if (match.seatOf(player)->hasFinished()) reply.put("game_finished", true);
    return reply.put("play_match", told(match, match.seats, "users_profile").put("taken_cells", write(match.taken)));
}

ServerObjectMap BoardHost::roll(int player, int tournamentId)
{
    if (!running(tournamentId)) return noActiveTournament();
    auto all = m_server.commonRecord().load<BoardMatches>();
    BoardMatch* match = all.of(player, tournamentId);
    if (!match) return refuse("no_match");
    BoardSeat& seat = *match->seatOf(player);
    if (seat.hasFinished()) return ServerObjectMap().put("game_finished", true);
    PlayerRecord record = m_server.record(player);
    if (!record.charge("snakeAndLadderToken", BoardTerms::get().rollCost)) return refuse("not_enough_token");

    const int first = die(), second = die();
    const BoardMatch::Roll roll = match->roll(seat, first, second, m_server.now());
    record.grantAll(roll.rewards);
    m_server.commonRecord().save(all);
    tellOthers(*match, seat);
    for (const BoardSeat& other : match->seats) {
        const ScriptedPlayer* rival = ScriptedPlayer::find(other.player);
        if (rival && m_server.random().generateDouble() < 0.3 + 0.4 * rival->care) planRoll(match->id, rival->id);
    }
    return roll.results;
}

ServerObjectMap BoardHost::leaderboard(int player, int tournamentId)
{
    const auto tournament = TournamentSchedule(m_server).find(tournamentId);
    if (!tournament || !tournament->isVisible(m_server.now())) return noActiveTournament();
    auto all = m_server.commonRecord().load<BoardMatches>();
    const BoardMatch* match = all.of(player, tournamentId);
    return match ? ServerObjectMap().put("leaderboard", told(*match, match->seats, "user_profiles")) : ServerObjectMap();
}

int BoardHost::die()
{
    if (loadedDice.empty()) return m_server.random().bounded(1, 7);
    const int loaded = loadedDice.front();
    loadedDice.pop_front();
    return loaded;
}

/** The player's match: the one they are in, one with a free seat, or a new one. */
BoardMatch& BoardHost::seat(BoardMatches& all, int player, const ServerTournament& tournament)
{
    if (BoardMatch* own = all.of(player, tournament.id)) return *own;
    std::erase_if(all.matches, [&](const BoardMatch& it) { return it.settled && it.tournament != tournament.id; });
    auto match = std::ranges::find_if(all.matches, [&](const BoardMatch& it) {
        return it.tournament == tournament.id && int(it.seats.size()) < BoardTerms::get().userLimit;
    });
    if (match == all.matches.end()) {
        match = all.matches.emplace(match);
        match->id = ++all.lastId;
        match->tournament = tournament.id;
        m_server.at(tournament.finish, [this, id = match->id] { settle(id); });
    }
    match->seats.push_back({ .player = player });
    tellOthers(*match, match->seats.back());
    while (int(match->seats.size()) <= firstRivals)
        addRival(*match);
    m_server.tell(TournamentJoined { player, GameKind::Board });
    return *match;
}

// ---- the rivals

void BoardHost::addRival(BoardMatch& match)
{
    int rival;
    do
        rival = ScriptedPlayer::any(m_server.random()).id;
    while (match.seatOf(rival));
    match.seats.push_back({ .player = rival, .lastRoll = m_server.now() - watchedPause - 1 });
}

void BoardHost::rollFor(BoardMatch& match, BoardSeat& rival, qint64 moment)
{
    const int first = m_server.random().bounded(1, 7), second = m_server.random().bounded(1, 7);
    match.roll(rival, first, second, moment);
    tellOthers(match, rival);
}

/** Rolls what the rivals would have while nobody looked. */
void BoardHost::catchUp(BoardMatch& match)
{
    const qint64 until = std::min(m_server.now(), TournamentSchedule(m_server).find(match.tournament).value().finish);
    for (BoardSeat& seat : match.seats)
        while (!rivalsRest && ScriptedPlayer::find(seat.player) && !seat.hasFinished()
            && seat.lastRoll + unwatchedPause < until)
            rollFor(match, seat, seat.lastRoll + unwatchedPause);
}

void BoardHost::planRoll(int matchId, int rival)
{
    if (!ScriptedPlayer::find(rival)) return;
    later(m_server.random().bounded(3, 16), matchId, [this, rival](BoardMatch& match) {
        if (BoardSeat& seat = *match.seatOf(rival); !seat.hasFinished()) rollFor(match, seat, m_server.now());
    });
}

void BoardHost::planLatecomer(int matchId)
{
    later(latecomerAfter, matchId, [this](BoardMatch& match) {
        if (int(match.seats.size()) >= BoardTerms::get().userLimit) return;
        addRival(match);
        tellOthers(match, match.seats.back());
    });
}

void BoardHost::later(int seconds, int matchId, std::function<void(BoardMatch&)> change)
{
    m_server.after(std::chrono::seconds(seconds), [=, this] {
        auto all = m_server.commonRecord().load<BoardMatches>();
        BoardMatch* match = all.find(matchId);
        if (!match || rivalsRest || !running(match->tournament)) return;
        change(*match);
        m_server.commonRecord().save(all);
    });
}

// ---- telling

ServerObjectMap BoardHost::told(
    const BoardMatch& match, const std::vector<BoardSeat>& seats, const QString& profilesKey) const
{
    ServerObjectArray users, profiles;
    for (const BoardSeat& seat : seats) {
        users.add(match.told(seat));
        profiles.add(m_server.record(seat.player).profile());
    }
    return ServerObjectMap().put("users", users).put(profilesKey, profiles);
}

void BoardHost::tellOthers(const BoardMatch& match, const BoardSeat& moved)
{
    const auto state = told(match, { moved }, "user_profiles").put("taken_cells", write(match.taken));
    const auto push = ServerObjectMap().put("CMD", "RivalState").put("rival_response", state);
    for (const BoardSeat& seat : match.seats)
        if (seat.player != moved.player) m_server.record(seat.player).push("SnakeAndLadder", push);
}

// ---- the end

void BoardHost::planEnds()
{
    for (const BoardMatch& match : m_server.commonRecord().load<BoardMatches>().matches)
        if (const auto tournament = TournamentSchedule(m_server).find(match.tournament); tournament && !match.settled)
            m_server.at(tournament->finish, [this, id = match.id] { settle(id); });
}

void BoardHost::settle(int matchId)
{
    auto all = m_server.commonRecord().load<BoardMatches>();
    BoardMatch* match = all.find(matchId);
    if (!match || std::exchange(match->settled, true)) return;
    catchUp(*match);
    m_server.commonRecord().save(all);

    TournamentField field(m_server, TournamentSchedule(m_server).find(match->tournament).value());
    for (int rank = 0; const BoardSeat& seat : match->ranking())
        if (seat.canEarnReward) field.givePrize(seat.player, ++rank);
}
