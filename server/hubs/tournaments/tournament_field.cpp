/*
 * Handles one tournament: entering, scores, standings and prizes. Each player's Entrant is stored
 * under the tournament's id, whereas scripted rivals have no entry and get their scores computed
 * from the time. The first score marks the tournament as unsettled and plans its end; givePrizes
 * removes the mark and hands out the prizes by the final standings. Since the marks are stored,
 * planEnds can plan those ends anew after a restart.
 */
#include "tournament_field.h"

#include "server/core/levels.h"
#include "server/core/scripted_players.h"
#include "server/core/server.h"
#include "server/core/waiting_rewards.h"

#include <QJsonDocument>
#include <QJsonObject>
#include <cmath>

namespace {

// An empty score differs from 0: it belongs to someone who has entered but not scored, or whose
// score was dropped, and keeps them out of the standings.
struct Entrant {
    static constexpr auto key = "tournament_entrant";
    std::optional<int> score;
    qint64 scoredAt = 0; ///< of two with one score, the earlier is ahead
    qint64 lastFreePlay = 0;

    template <class Fields> void fields(Fields& field)
    {
        field("score", score);
        field("scored_at", scoredAt);
        field("last_free_play", lastFreePlay);
    }
};

/** The tournaments in which people have scored and no prizes were given yet. */
struct UnsettledTournaments {
    static constexpr auto key = "unsettled_tournaments";
    std::vector<int> ids;

    template <class Fields> void fields(Fields& field) { field("ids", ids); }
};

}

TournamentField::TournamentField(Server& server, const ServerTournament& tournament)
    : m_server(server)
    , m_tournament(tournament)
    , m_name(QString::number(tournament.id))
{
}

// ---- entering

QString TournamentField::enter(int player)
{
    PlayerRecord record = m_server.record(player);
    if (!m_tournament.isRunning(m_server.now())) return "tournament_is_not_running";
    if (record.level() < m_tournament.series->minLevel) return "low_level";
    // The order matters: a free entrance is used up first, even by holders of a golden ticket, and
    // tickets are charged only when neither applies.
    if (useFreeEntrance(player) || record.expiry("goldenTicket") > m_server.now()) return {};
    return record.charge("ticket", m_tournament.series->entrance) ? QString() : "not_enough_ticket";
}

bool TournamentField::useFreeEntrance(int player)
{
    // The series gives minutes, the clock milliseconds: 240 minutes are 14,400,000. The wide type
    // keeps the product from overflowing.
    const qint64 pause = m_tournament.series->freeEntrance * qint64(60'000);
    const qint64 grace = 1000; // the game counts in whole seconds
    auto entrant = m_server.record(player).load<Entrant>(m_name);
    // For clans a pause of 0 means that each game is free; for others it means that none is.
    const bool hasFreeGames = pause > 0 || m_tournament.series->isForClans();
    // With a pause of an hour after a free game at 12:00:00, a request at 12:59:59.2 is let
    // through, since one second is added to it. Someone who never played has 0 here and needn't
    // wait.
    if (!hasFreeGames || m_server.now() + grace < entrant.lastFreePlay + pause) return false;
    entrant.lastFreePlay = m_server.now();
    m_server.record(player).save(entrant, m_name);
    return true;
}

qint64 TournamentField::lastFreePlay(int player) const
{
    return m_server.record(player).load<Entrant>(m_name).lastFreePlay;
}

/** The kinds of game list their running ones anyway. */
bool TournamentField::hasUnfinishedGame(PlayerRecord player) const
{
    const ServerObjectMap running = m_server.currentGames.of(player);
    for (const char* kind : { "physical_games", "deck_grid_games" })
        for (const ServerObjectMap& game : running.get<ServerObjectArray>(kind).maps())
            if (game.get<qint32>("tournament_id") == m_tournament.id) return true;
    return false;
}

// ---- scores

void TournamentField::addScore(int player, int score)
{
    // A score of 0 doesn't count as joining, and nothing is added before the start or after the
    // end. Scripted players are left out because their scores are computed.
    if (score == 0 || !m_tournament.isRunning(m_server.now()) || ScriptedPlayer::find(player)) return;
    auto entrant = m_server.record(player).load<Entrant>(m_name);
    // Told at the first score only, or again at the first one after dropScore.
    if (!entrant.score) m_server.tell(TournamentJoined { player, m_tournament.series->kind });
    const int before = entrant.score.value_or(0);
    // After 300 points, a game of 200 makes 500 where scores are summed, and leaves 300 where the
    // best one counts.
    const int total = m_tournament.series->sums ? before + score : std::max(before, score);
    // Compared before the new total is stored. A game that improves nothing keeps the old time,
    // and with it the player's place in a tie.
    if (entrant.score != total) entrant.scoredAt = m_server.now();
    entrant.score = total;
    m_server.record(player).save(entrant, m_name);

    auto unsettled = m_server.commonRecord().load<UnsettledTournaments>();
    if (std::ranges::count(unsettled.ids, m_tournament.id)) return;
    unsettled.ids.push_back(m_tournament.id);
    // Saved before the end is planned, so that planEnds finds the tournament after a restart.
    // Later scores return above, and the end is planned once.
    m_server.commonRecord().save(unsettled);
    planEnd();
}

void TournamentField::dropScore(int player)
{
    // Keeps the time of the last free play, so dropping a score doesn't give another free game
    // early.
    m_server.record(player).save(Entrant { .score = {}, .lastFreePlay = lastFreePlay(player) }, m_name);
}

std::optional<int> TournamentField::scoreOf(int player) const
{
    return m_server.record(player).load<Entrant>(m_name).score;
}

/** Each plays a dozen games at moments of its own. They follow from the two ids, so nothing has to be kept. */
int TournamentField::scriptedScore(int player, double care) const
{
    const int games = 12;
    const double weakest = m_tournament.series->sums ? 0.1 : 0.25; // as if that one had played only once or twice
    // One seed gives one sequence, so a rival's score never jumps between two calls: it only grows
    // as more of the games have passed.
    QRandomGenerator luck(quint32(m_tournament.id) * 1000 + quint32(player));
    const double passed = double(m_server.now() - m_tournament.start) / double(m_tournament.finish - m_tournament.start);
    // For a rivalScore of 1000, a care of 0.5 and a draw of 0.5, where the best game counts: 1000
    // * 0.8 * (0.25 + 0.75 * 0.5) = 500. Single games then bring 250 to 500.
    const double form
        = m_tournament.series->rivalScore * (0.6 + 0.4 * care) * (weakest + (1 - weakest) * luck.generateDouble());
    double score = 0;
    for (int game = 0; game < games; ++game) {
        // The first game lies at the very start, so rivals have scores from the beginning.
        const double moment = game == 0 ? 0 : luck.generateDouble();
        // Drawn even for games still to come. Skipping the draw would shift the numbers of all
        // later games as time passes.
        const double result = form * (0.5 + 0.25 * moment + 0.25 * luck.generateDouble());
        if (moment <= passed) score = m_tournament.series->sums ? score + result / games : std::max(score, result);
    }
    return int(std::lround(score));
}

// Puts rivals and players into one list, best first. A player's rank is the place in it, so rivals
// take up ranks too.
std::vector<TournamentField::Standing> TournamentField::standings() const
{
    std::vector<std::pair<qint64, Standing>> timed;
    const std::optional<int> lastLevel = m_tournament.series->newUsersUpTo;
    for (const ScriptedPlayer& rival : ScriptedPlayer::all()) {
        if (lastLevel && levelAt(rival.exp) > *lastLevel) continue;
        // Rivals carry the time 0 and so stand ahead of a player with the same score.
        if (const int score = scriptedScore(rival.id, rival.care)) timed.push_back({ 0, { rival.id, score } });
    }
    for (const auto& [player, entrant] : PlayerRecord::ofAll<Entrant>(m_server, m_name))
        if (entrant.score) timed.push_back({ entrant.scoredAt, { player, *entrant.score } });
    // The negated score sorts the highest first, then the earlier time. 700 comes before 500, and
    // of two with 500 the one who got there first.
    std::ranges::stable_sort(timed, {}, [](const auto& it) { return std::pair(-it.second.score, it.first); });

    std::vector<Standing> standings;
    for (const auto& [time, standing] : timed)
        standings.push_back(standing);
    return standings;
}

ServerObjectMap TournamentField::leaderboardFor(int player) const
{
    const bool hasEnded = m_server.now() >= m_tournament.finish; // then everybody may see who has won
    // Until the end only those with a score see the ranks. Afterwards user_joined_tournament is
    // true for everyone, as the ranks are sent along with it.
    const bool isShown = hasEnded || scoreOf(player);
    auto leaderboard = ServerObjectMap().put("user_joined_tournament", isShown);
    if (!isShown) return leaderboard;
    ServerObjectArray ranks;
    for (int rank = 0; const Standing& standing : standings())
        ranks.add(m_server.record(standing.player).profile().put("rank", ++rank).put("score", standing.score));
    return leaderboard.put("ranks", ranks);
}

// ---- the end

void TournamentField::planEnds(Server& server)
{
    // An id that the schedule no longer finds is passed over.
    for (const int id : server.commonRecord().load<UnsettledTournaments>().ids)
        if (const auto tournament = TournamentSchedule(server).find(id)) TournamentField(server, *tournament).planEnd();
}

void TournamentField::planEnd() const
{
    // The field is copied into the callback, because the one that plans is usually a temporary and
    // gone by then.
    m_server.at(m_tournament.finish, [field = *this]() mutable { field.givePrizes(); });
}

void TournamentField::givePrizes()
{
    auto unsettled = m_server.commonRecord().load<UnsettledTournaments>();
    // Without the mark the prizes were given before. It is removed and saved first, so a second
    // call gives nothing.
    if (!std::erase(unsettled.ids, m_tournament.id)) return;
    m_server.commonRecord().save(unsettled);

    for (int rank = 0; const Standing& standing : standings())
        givePrize(standing.player, ++rank);
    m_server.tell(TournamentEnded { m_tournament });
}

void TournamentField::givePrize(int player, int rank, std::optional<int> groupRank)
{
    const TournamentSeries& series = *m_tournament.series;
    const ServerRewards prizes = series.prizesOf(rank, groupRank);
    // Rivals keep their rank but get nothing; the prize doesn't move on to the next player.
    if (prizes.empty() || ScriptedPlayer::find(player)) return;
    // The title is JSON, and prizeWaitsFor reads the tournament's id back from it. Where there is
    // a group rank it is the one told: rank 14 overall and 2 in the group reads 2.
    const QJsonObject title {
        { "tournament_id", m_tournament.id },
        { "identifier", series.identifier },
        { "game_identifier", series.gameIdentifier },
        { "rank", groupRank.value_or(rank) },
    };
    WaitingRewards(m_server.record(player))
        .add("TournamentReward", QJsonDocument(title).toJson(QJsonDocument::Compact), prizes);
}

bool TournamentField::prizeWaitsFor(int player) const
{
    return std::ranges::any_of(WaitingRewards(m_server.record(player)).all(), [this](const WaitingReward& it) {
        // A reward whose title isn't such JSON has no tournament_id and therefore never matches.
        return QJsonDocument::fromJson(it.title.toUtf8()).object().value("tournament_id") == m_tournament.id;
    });
}
