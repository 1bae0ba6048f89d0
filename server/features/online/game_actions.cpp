#include "game_actions.h"

#include "games.h"
#include "server/core/configuration.h"
#include "server/core/server.h"
#include "server/hubs/chat/acquaintances.h"

// ---- meeting somebody

/** One more than the limit of open games costs gems or an ad. */
static bool payPastTheLimit(PlayerRecord player, bool watchedAd)
{
    const int limit = serverVariable("max_open_games_count").toInt();
    const auto open
        = std::ranges::count_if(GameStore(player.server().store()).of(player.id()), [&player](const OnlineGame& game) {
              return game.type == NormalGameType::Normal && !game.side(player.id()).hasSeenEnd;
          });
    if (limit <= 0 || open < limit || watchedAd) return true;
    return player.charge("gem", serverVariable("new_game_gem_cost_when_reached_max").toInt());
}

static ServerObjectMap findMatch(Player& player, const ServerObjectMap& request)
{
    Games games(player.server());
    const int id = player.id().value();
    if (!payPastTheLimit(PlayerRecord(player), request.get<bool>("paid_with_ad"))) return refuse("not enough gem");
    const GameBeginning beginning = player.server().tell(GameBeginning { id, GameKind::Online, request });
    if (!beginning.refusal.isEmpty()) return refuse(beginning.refusal);
    return accept().put("gameDetail", games.gameDetail(games.findMatch(id, beginning.boosterId), id));
}

/** A game against somebody of the player's choice. */
static ServerObjectMap begin(Player& player, NormalGameType type, int opponent, const ServerObjectMap& request)
{
    Games games(player.server());
    const int id = player.id().value();
    if (opponent == id || player.server().record(opponent).profile().isEmpty()) return refuse("user_not_found");
    const GameBeginning beginning = player.server().tell(GameBeginning { id, GameKind::Online, request });
    if (!beginning.refusal.isEmpty()) return refuse(beginning.refusal);
    return accept().put("userGameID", games.begin(type, id, opponent, beginning.boosterId).id);
}

static ServerObjectMap challenge(Player& player, const ServerObjectMap& request)
{
    Store& store = player.server().store();
    const int rival = request.get<qint32>("friend_id");
    if (store.run("SELECT 1 FROM accounts WHERE id = ? AND NOT challenge", { rival }).next())
        return refuse("user_challenge_disabled");
    if (player.server().record(rival).load<Acquaintances>().blocks(player.id().value()))
        return refuse("user_challenge_blocked");
    for (const OnlineGame& game : GameStore(store).of(player.id().value())) {
        const bool isOpen
            = game.type == NormalGameType::Challenge && !game.isFinished() && !game.isExpired(player.server().now());
        if (isOpen && game.has(rival)) return refuse("challenge_found");
    }
    return begin(player, NormalGameType::Challenge, rival, request);
}

static ServerObjectMap rematch(Player& player, const ServerObjectMap& request)
{
    return begin(player, NormalGameType::Normal, request.get<qint32>("opp_id"), request);
}

// ---- in a game

using Action = std::function<ServerObjectMap(Player&, OnlineGame&, const ServerObjectMap& request)>;

/** For what players ask of their games. Nobody else's can be reached, nor one that is over for the player. */
static Handler::Answer inGame(const QString& idKey, const Action& action)
{
    return [=](Player& player, const ServerObjectMap& request) {
        std::optional<OnlineGame> game = GameStore(player.server().store()).find(request.get<qint32>(idKey));
        const int id = player.id().value();
        if (!game || !game->has(id) || game->side(id).hasSeenEnd) return refuse("game_not_found");
        return action(player, *game, request);
    };
}

static Handler::Answer onTurn(const Action& action, const QString& idKey = "user_game_id")
{
    return inGame(idKey, [=](Player& player, OnlineGame& game, const ServerObjectMap& request) {
        if (game.isExpired(player.server().now())) return refuse("game_expired");
        if (!game.isOnTurn(player.id().value())) return refuse("not_your_turn");
        return action(player, game, request);
    });
}

static ServerObjectMap resumeGame(Player& player, OnlineGame& game, const ServerObjectMap&)
{
    return accept().put("gameDetail", Games(player.server()).gameDetail(game, player.id().value()));
}

static ServerObjectMap rejectChallenge(Player& player, OnlineGame& game, const ServerObjectMap&)
{
    const GameTurn turn = game.turnOf(player.id().value());
    const bool isNew = turn == GameTurn::Started || turn == GameTurn::PreMatch;
    if (game.type != NormalGameType::Challenge || !isNew) return refuse("no_challenge");
    GameStore(player.server().store()).remove(game);
    player.server()
        .record(game.opponentOf(player.id().value()).player)
        .notify("Game", ServerObjectMap().put("user_game_id", game.id).put("declined", true), "challenge_declined",
            { PlayerRecord(player).profile().get<QString>("name") });
    return accept();
}

/** The replies to rolls have an error only when something went wrong. */
static ServerObjectMap keepRound(Player& player, const OnlineGame& game)
{
    GameStore(player.server().store()).save(game);
    return ServerObjectMap().put("round", write(game.side(player.id().value()).round));
}

static ServerObjectMap rollDice(Player& player, OnlineGame& game, const ServerObjectMap& request)
{
    Round& round = game.side(player.id().value()).round;
    const int heldDice = request.get<qint32>("held_dice_mask");
    if (!round.canRoll() || !round.canHold(heldDice)) return refuse("no_such_roll");
    round.roll(heldDice, player.server().random());
    return keepRound(player, game);
}

static bool pay(Player& player, int gems)
{
    return PlayerRecord(player).charge("gem", gems);
}

static ServerObjectMap extraRollDice(Player& player, OnlineGame& game, const ServerObjectMap& request)
{
    Round& round = game.side(player.id().value()).round;
    const int heldDice = request.get<qint32>("held_dice_mask");
    if (!round.canExtraRoll() || !round.canHold(heldDice)) return refuse("no_such_roll");
    if (!round.isExtraRollFree() && !pay(player, GameTerms::of(game.type).stakes.extraRollPrice))
        return refuse("not enough gem");
    round.extraRoll(heldDice, player.server().random());
    return keepRound(player, game);
}

static ServerObjectMap resetRound(Player& player, OnlineGame& game, const ServerObjectMap&)
{
    Round& round = game.side(player.id().value()).round;
    if (!round.canReset()) return refuse("no_such_reset");
    if (!pay(player, GameTerms::of(game.type).stakes.restartRoundPrice)) return refuse("not enough gem");
    round.reset();
    return keepRound(player, game);
}

static ServerObjectMap playRound(Player& player, OnlineGame& game, const ServerObjectMap& request)
{
    const int id = player.id().value();
    const int ruleIndex = request.get<qint32>("rule_index");
    const Round& round = game.side(id).round;
    const ScoreSheet sheet = game.sheet(id);
    if (!round.canBePlayed() || !sheet.canPlay(ruleIndex)) return refuse("no_such_play");
    if (sheet.score(ruleIndex, round.dice).sent != request.get<qint32>("score")) return refuse("wrong_score");

    Games games(player.server());
    games.play(game, id, ruleIndex);
    const bool finished = game.isFinished();
    return (finished ? games.end(game, id) : games.score(game, id))
        .put("error", "none")
        .put("finished", finished)
        .put("next_round", write(round));
}

static ServerObjectMap finishGame(Player& player, OnlineGame& game, const ServerObjectMap&)
{
    if (!game.isFinished()) return refuse("game_not_finished");
    return Games(player.server()).end(game, player.id().value());
}

static ServerObjectMap viewExpired(Player& player, OnlineGame& game, const ServerObjectMap&)
{
    if (!game.isExpired(player.server().now())) return refuse("game_not_expired");
    return Games(player.server()).end(game, player.id().value()).put("error", "none");
}

// ---- for a client that keeps the turn's state itself

static Action confirmed(const Action& action)
{
    return [=](Player& player, OnlineGame& game, const ServerObjectMap& request) {
        ServerObjectMap reply = action(player, game, request);
        return reply.has("error") ? reply : reply.put("error", "none");
    };
}

static ServerObjectMap roundPlayed(Player& player, OnlineGame& game, const ServerObjectMap& request)
{
    return playRound(player, game, ServerObjectMap(request).put("rule_index", request.get<qint32>("index")));
}

/** The server rolls only when it is asked to: it has no next roll to give away. */
static ServerObjectMap syncRound(Player&, OnlineGame&, const ServerObjectMap&)
{
    return accept().put("round_data", QString());
}

void addGameActions(Handler& handler)
{
    handler.on("NORMAL_FindMatch", findMatch)
        .on("NORMAL_Challenge", challenge)
        .on("NORMAL_Rematch", rematch)
        .on("NORMAL_ResumeGame", inGame("id", resumeGame))
        .on("NORMAL_RejectChallenge", inGame("id", rejectChallenge))
        .on("RollDice", onTurn(rollDice))
        .on("ExtraRollDice", onTurn(extraRollDice))
        .on("ResetRound", onTurn(resetRound))
        .on("PlayRound", onTurn(playRound))
        .on("NORMAL_ExtraRoll", onTurn(confirmed(extraRollDice), "id"))
        .on("NORMAL_RestartRound", onTurn(confirmed(resetRound), "id"))
        .on("NORMAL_RoundPlayed", onTurn(roundPlayed))
        .on("NORMAL_SyncRoundData", onTurn(syncRound))
        .on("NORMAL_FinishGame", inGame("id", finishGame))
        .on("NORMAL_ExpiredView", inGame("id", viewExpired));
}
