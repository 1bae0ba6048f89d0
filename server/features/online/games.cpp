#include "games.h"

#include "server/core/scripted_players.h"
#include "server/core/server.h"
#include "server/core/strategy.h"

using namespace std::chrono_literals;

Games::Games(Server& server)
    : m_server(server)
    , m_store(server.store())
{
}

void Games::start()
{
    for (const OnlineGame& game : m_store.all())
        passTurn(game);
}

ServerObjectArray Games::running(int player) const
{
    ServerObjectArray games;
    for (const OnlineGame& game : m_store.of(player))
        if (!game.side(player).hasSeenEnd) games.add(game.recordFor(player));
    return games;
}

ServerObjectMap Games::gameDetail(const OnlineGame& game, int player) const
{
    ServerObjectMap detail;
    SheetShown shown = m_server.tell(SheetShown { player, { game.id, game.side(player).scores } });
    detail.put("game", shown.addedTo(game.recordFor(player)));
    const int opponent = game.opponentOf(player).player;
    if (opponent != OnlineGame::nobody) detail.put("opponent", m_server.record(opponent).profile());
    return detail;
}

OnlineGame Games::findMatch(int player, int boosterId)
{
    for (OnlineGame& game : m_store.of(OnlineGame::nobody)) {
        if (game.has(player) || !game.isOnTurn(OnlineGame::nobody) || game.isExpired(m_server.now())) continue;
        game.second.player = player;
        game.second.boosterId = boosterId;
        m_store.save(game);
        return game;
    }
    const int rival = m_server.hasCompany(player) ? OnlineGame::nobody : scriptedRivalOf(player);
    return begin(NormalGameType::Normal, player, rival, boosterId);
}

int Games::scriptedRivalOf(int player) const
{
    const int exp = m_server.record(player).amount("exp");
    return ScriptedPlayer::nearest(exp)[m_server.random().bounded(ScriptedPlayer::peers)];
}

OnlineGame Games::begin(NormalGameType type, int player, int opponent, int boosterId)
{
    OnlineGame game(type, player, opponent, m_server.now());
    game.first.boosterId = boosterId;
    m_store.add(game);
    return game;
}

void Games::begin(const ScriptedChallenge& challenge)
{
    passTurn(begin(NormalGameType::Challenge, challenge.challenger, challenge.rival));
}

void Games::play(OnlineGame& game, int player, int ruleIndex)
{
    const std::vector<int> dice = game.side(player).round.dice;
    const ScoreSheet sheet = game.sheet(player);
    game.play(player, ruleIndex, m_server.now());
    m_store.save(game);
    passTurn(game);

    const int score = game.side(player).scores.at(size_t(ruleIndex));
    m_server.tell(TurnPlayed { player, GameKind::Online, int(sheet.board().rules.at(size_t(ruleIndex))), score, dice });
    const int rival = game.opponentOf(player).player;
    const bool isChallenge = game.type == NormalGameType::Challenge && game.turnOf(rival) == GameTurn::Started;
    m_server.record(rival).notify("Game", ServerObjectMap().put("user_game_id", game.id),
        isChallenge ? "challenge_received" : "last_played_score", // "Mira scored 25"
        { m_server.record(player).profile().get<QString>("name"), QString::number(score) });
}

/**
 * Most are quick: the list of other games opens after 2.5 seconds. Now and then one thinks for longer, but not in the last
 * turn, when the player waits for the result.
 */
static std::chrono::milliseconds thinkingTime(QRandomGenerator& random, bool isLastTurn)
{
    return random.bounded(12) == 0 && !isLastTurn ? 6s : 800ms + 1ms * random.bounded(1400);
}

/** Lets a scripted player know that it is to play, or to join. */
void Games::passTurn(const OnlineGame& game)
{
    const int next = game.nextPlayer();
    const bool isFree = next == OnlineGame::nobody;
    if (game.isFinished() || !(isFree || ScriptedPlayer::find(next))) return;

    const bool isLastTurn = std::ranges::count(game.second.scores, ScoreSheet::notPlayed) == 1;
    std::chrono::milliseconds delay = isFree ? 20s : thinkingTime(m_server.random(), isLastTurn);
    if (m_server.situations.instantOpponents) delay = 0ms;
    m_server.after(delay, [&server = m_server, id = game.id] { Games(server).answer(id); });
}

void Games::answer(int gameId)
{
    std::optional<OnlineGame> game = m_store.find(gameId);
    if (!game || game->isExpired(m_server.now())) return;
    if (game->second.player == OnlineGame::nobody) game->second.player = scriptedRivalOf(game->first.player);
    const int id = game->nextPlayer();
    const ScriptedPlayer* player = ScriptedPlayer::find(id);
    if (!player || !game->isOnTurn(id)) return;

    play(*game, id, Strategy(game->sheet(id), player->care, m_server.random()).takeTurn(game->side(id).round));
}

ServerObjectMap Games::score(const OnlineGame& game, int player) const
{
    return ServerObjectMap()
        .put("score", game.sheet(player).total())
        .put("opp_score", game.sheet(game.opponentOf(player).player).total());
}

/** Who plays to the end learns something, even in a loss; who gives up or stays away doesn't. */
static ServerRewards rewardsFor(const OnlineGame& game, const QString& result)
{
    if (result == "win") return GameTerms::of(game.type).stakes.winnerReward;
    return game.isFinished() ? ServerRewards { { "exp", 10 } } : ServerRewards();
}

/** Lets the other features know, and grants what the game has earned with them. */
GameFinished Games::tellEnd(const OnlineGame& game, int player)
{
    const int opponent = game.opponentOf(player).player;
    const QString result = game.resultOf(player);
    const GameFinished end = m_server.tell(GameFinished {
        .player = player,
        .kind = GameKind::Online,
        .result = result,
        .score = game.sheet(player).total(),
        .opponent = opponent,
        .opponentScore = game.sheet(opponent).total(),
        .playedOut = game.isFinished(),
        .boosterId = game.side(player).boosterId,
        .rewards = rewardsFor(game, result),
        .sheet = { game.id, game.side(player).scores },
    });
    m_server.record(player).grantAll(end.rewards);
    return end;
}

ServerObjectMap Games::end(OnlineGame& game, int player)
{
    game.side(player).hasSeenEnd = true;
    const OnlineGame::Side& opponent = game.opponentOf(player);
    const bool isScripted = ScriptedPlayer::find(opponent.player);
    if (opponent.player != OnlineGame::nobody && !isScripted && !opponent.hasSeenEnd)
        m_store.save(game);
    else
        m_store.remove(game);

    if (isScripted) tellEnd(game, opponent.player);
    const GameFinished end = tellEnd(game, player);
    ServerObjectMap reply = score(game, player).put("result", end.result).put("rewards", write(end.rewards));
    joinShare(reply, end.reply);
    return reply;
}
