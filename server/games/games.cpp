/*
 * Runs games between two players, with scripted ones filling in for missing people. A turn goes
 * through play, which saves the game, schedules a scripted answer if one is due and tells the
 * opponent. That answer comes later through answer, which loads the game again, rolls and calls
 * play in its turn. The store holds the state between these steps, so a Games object can be made
 * for a single call.
 */
#include "games.h"

#include "scripted_players.h"
#include "server/local_server.h"
#include "server/player_record.h"
#include "strategy.h"

#include <QRandomGenerator>

using namespace std::chrono_literals;

Games::Games(LocalServer& server)
    : m_server(server)
    , m_store(server.store())
{
}

void Games::start()
{
    const Transaction transaction(m_server.store());
    m_store.prepare();
    ScriptedPlayer::enrol(m_server.store(), m_server.now());
    // Stored games that wait for a scripted player, or for somebody to take the free seat, get
    // their answer scheduled; passTurn ignores the others.
    for (const OnlineGame& game : m_store.all())
        passTurn(game);
}

ServerObjectMap Games::currentGames(int player) const
{
    ServerObjectArray games;
    for (const OnlineGame& game : m_store.of(player))
        if (!game.side(player).hasSeenEnd) games.add(game.recordFor(player));
    return ServerObjectMap().put("clock", m_server.now()).put("normal_games", games);
}

ServerObjectMap Games::gameDetail(const OnlineGame& game, int player) const
{
    ServerObjectMap detail;
    detail.put("game", game.recordFor(player));
    const int opponent = game.opponentOf(player).player;
    if (opponent != OnlineGame::nobody) detail.put("opponent", profile(opponent));
    return detail;
}

ServerObjectMap Games::profile(int player) const
{
    QSqlQuery account = m_server.store().run("SELECT name, avatar, dice_cover FROM accounts WHERE id = ?", { player });
    if (!account.next()) return {};
    return ServerObjectMap()
        .put("user_id", player)
        .put("name", account.value(0).toString())
        .put("avatar_parts", account.value(1).toString())
        .put("dice_cover", account.value(2).toInt())
        .put("exp", PlayerRecord(m_server.store(), player).amount("exp"));
}

OnlineGame Games::findMatch(int player)
{
    for (OnlineGame& game : m_store.of(OnlineGame::nobody)) {
        // A free seat can be taken only when it is on turn, so whoever joins can play at once.
        if (game.has(player) || !game.isOnTurn(OnlineGame::nobody) || game.isExpired(m_server.now())) continue;
        game.second.player = player;
        m_store.save(game);
        return game;
    }
    // With company the seat stays free for a person, and answer fills it if nobody has come in
    // time. Otherwise a scripted player is the opponent from the start.
    return begin(NormalGameType::Normal, player, hasCompany(player) ? OnlineGame::nobody : ScriptedPlayer::any().id);
}

/** Whether other people are here, who might want to join. */
bool Games::hasCompany(int player) const
{
    // Only the ten latest logins are looked up, so somebody who is here but comes after them goes
    // unnoticed.
    QSqlQuery others
        = m_server.store().run("SELECT id FROM accounts WHERE id != ? ORDER BY last_login DESC LIMIT 10", { player });
    while (others.next())
        if (m_server.player(others.value(0).toInt())) return true;
    return false;
}

OnlineGame Games::begin(NormalGameType type, int player, int opponent)
{
    OnlineGame game(type, player, opponent, m_server.now());
    m_store.add(game);
    return game;
}

void Games::play(OnlineGame& game, int player, int ruleIndex)
{
    game.play(player, ruleIndex, m_server.now());
    // The scheduled answer finds the game by its id in the store, so it has to be saved before the
    // turn is passed.
    m_store.save(game);
    passTurn(game);
    tellOpponent(game, player, game.side(player).scores.at(size_t(ruleIndex)));
}

/** "Mira scored 25": a push message whose text is a key, with what belongs into it. */
void Games::tellOpponent(const OnlineGame& game, int player, int score)
{
    Player* opponent = m_server.player(game.opponentOf(player).player);
    if (!opponent) return;
    const ServerObjectArray details
        = ServerObjectArray().add(profile(player).get<QString>("name")).add(QString::number(score));
    opponent->send("PushMessage",
        ServerObjectMap()
            .put("type", "Game")
            .put("d", QStringLiteral("{\"user_game_id\":%1}").arg(game.id))
            .put("body", "last_played_score")
            .put("body_args", details));
}

/** Lets a scripted player know that it is to play, or to join. */
void Games::passTurn(const OnlineGame& game)
{
    const int next = game.nextPlayer();
    const bool isFree = next == OnlineGame::nobody;
    if (game.isFinished() || !(isFree || ScriptedPlayer::find(next))) return;

    // 20 seconds leave time for a person to join; a scripted player on turn takes 2000 to 3999 ms,
    // as the bound is exclusive.
    std::chrono::milliseconds delay = isFree ? 20s : 2s + 1ms * QRandomGenerator::global()->bounded(2000);
    if (m_server.situations.instantOpponents) delay = 0ms;
    // Keeps the server and the id, not the game or this object: both may be gone when the time
    // comes.
    m_server.time().after(delay, [&server = m_server, id = game.id] { Games(server).answer(id); });
}

void Games::answer(int gameId)
{
    const Transaction transaction(m_server.store());
    std::optional<OnlineGame> game = m_store.find(gameId);
    if (!game || game->isExpired(m_server.now())) return;
    // Lasts only if the turn is played, because it is play that saves the game.
    if (game->second.player == OnlineGame::nobody) game->second.player = ScriptedPlayer::any().id;
    const int id = game->nextPlayer();
    const ScriptedPlayer* player = ScriptedPlayer::find(id);
    // If a person took the seat in the meantime, find gives null and the turn stays theirs.
    if (!player || !game->isOnTurn(id)) return;

    QRandomGenerator& random = *QRandomGenerator::global();
    Strategy strategy(game->sheet(id), player->care, random);
    // A reference, so that the dice end up in the game that play saves.
    Round& round = game->side(id).round;
    // The first roll holds nothing. After each roll the strategy picks what to hold, until no roll
    // is left or canHold turns its choice down, which ends the rolling early.
    for (int held = 0; round.canRoll() && round.canHold(held); held = strategy.heldDice(round.dice))
        round.roll(held, random);
    play(*game, id, strategy.ruleIndex(round.dice));
}

ServerObjectMap Games::score(const OnlineGame& game, int player) const
{
    return ServerObjectMap()
        .put("score", game.sheet(player).total())
        .put("opp_score", game.sheet(game.opponentOf(player).player).total());
}

ServerObjectMap Games::end(OnlineGame& game, int player)
{
    const QString result = game.resultOf(player);
    ServerObjectArray rewards;
    OnlineGame::Side& side = game.side(player);
    if (result == "win") rewards = GameTerms::of(game.type).stakes.winnerReward;
    for (const ServerObjectMap& reward : rewards.maps())
        PlayerRecord(m_server.store(), player).change(reward.get<QString>("type"), reward.get<qint32>("amount"));

    side.hasSeenEnd = true;
    const OnlineGame::Side& opponent = game.opponentOf(player);
    // The game is kept only for a person who has still to see the end. When the first of two
    // people gets here it is saved; when the second does, or against a scripted player, it is
    // removed.
    const bool isPerson = opponent.player != OnlineGame::nobody && !ScriptedPlayer::find(opponent.player);
    if (isPerson && !opponent.hasSeenEnd)
        m_store.save(game);
    else
        m_store.remove(game);
    return score(game, player).put("result", result).put("rewards", rewards);
}
