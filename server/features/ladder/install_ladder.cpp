#include "install_ladder.h"

#include "ladder_game.h"
#include "server/core/server.h"
#include "server/hubs/free/free_play.h"
#include "server/hubs/tournaments/tournament_field.h"

static constexpr int experienceForAGame = 20;
static constexpr int freeLadderId = 1;
static constexpr int freeLadderGameDataId = 191;

static bool isStillRunning(Server& server, const LadderGame& game)
{
    if (game.isFree()) return true;
    const auto tournament = TournamentSchedule(server).find(game.tournamentId);
    return tournament && tournament->isRunning(server.now());
}

// ---- what is listed

static ServerObjectMap listLadders(PlayerRecord& player)
{
    ServerObjectArray list;
    for (const ServerTournament& tournament : TournamentSchedule(player.server()).listed(GameKind::Ladder)) {
        const TournamentSeries& series = *tournament.series;
        auto entry = ServerObjectMap().put("id", tournament.id).put("tournament_id", tournament.id);
        entry.put("game_data_id", series.gameDataId).put("game_board", write(LadderTerms::of(series.gameDataId).board));
        list.add(entry.put("entrance_ticket", series.entrance).put("free_entrance", series.freeEntrance * 60));
    }
    auto freeLadder = ServerObjectMap().put("id", freeLadderId).put("game_data_id", freeLadderGameDataId);
    freeLadder.put("game_board", write(LadderTerms::of(freeLadderGameDataId).board));
    freeLadder.put("entrance_ticket", 0).put("free_entrance", 0);
    return ServerObjectMap().put("physical_games", list).put("free_physical_games", ServerObjectArray().add(freeLadder));
}

static ServerObjectMap listUnfinished(PlayerRecord& player)
{
    ServerObjectArray list, freeList;
    for (const LadderGame& game : player.load<LadderGames>().games) {
        if (!isStillRunning(player.server(), game)) continue;
        auto entry = ServerObjectMap().put("game_data_id", game.gameDataId);
        if (!game.isFree()) entry.put("tournament_id", game.tournamentId);
        (game.isFree() ? freeList : list).add(entry.put("created", game.created).put("last_played", game.lastPlayed));
    }
    return ServerObjectMap().put("physical_games", list).put("free_physical_games", freeList);
}

// ---- in and out. A reply of this family has an error only when something is wrong

static ServerObjectMap goalOf(Server& server, const LadderGame& game)
{
    const LadderSide& rival = game.rivals.front();
    return rival.told(server.record(rival.player).profile());
}

static ServerObjectMap playMatch(Player& player, const ServerObjectMap& request)
{
    Server& server = player.server();
    const bool isFree = !request.has("tournament_id");
    const auto tournament = isFree ? std::nullopt : TournamentSchedule(server).find(request.get<qint32>("tournament_id"));
    if (isFree && !isFreeGameOn(GameKind::Ladder)) return refuse("free_game_is_not_active");
    if (!isFree && (!tournament || tournament->series->kind != GameKind::Ladder)) return refuse("tournament_is_not_running");

    PlayerRecord record(player);
    auto kept = record.load<LadderGames>();
    LadderGame game;
    if (tournament) game.tournamentId = tournament->id;
    if (const auto open = std::ranges::find(kept.games, game.tournamentId, &LadderGame::tournamentId);
        open != kept.games.end()) {
        game = *open;
        if (tournament) TournamentField(server, *tournament).useFreeEntrance(record.id());
    } else {
        QString refusal = server.tell(GameBeginning { record.id(), GameKind::Ladder, request }).refusal;
        if (refusal.isEmpty() && tournament) refusal = TournamentField(server, *tournament).enter(record.id());
        if (!refusal.isEmpty()) return refuse(refusal);
        game.id = ++kept.lastId;
        game.gameDataId = tournament ? tournament->series->gameDataId : freeLadderGameDataId;
        game.created = game.lastPlayed = server.now();
        game.begin(record.id(), server.random());
    }
    std::erase_if(
        kept.games, [&](const LadderGame& other) { return other.id == game.id || !isStillRunning(server, other); });
    kept.games.push_back(game);
    record.save(kept);

    auto told = game.side.told(
        ServerObjectMap().put("id", game.id).put("physical_tournament_id", isFree ? freeLadderId : game.tournamentId));
    told.put("last_played", game.lastPlayed).put("round", write(game.round));
    return ServerObjectMap()
        .put("game", told)
        .put("next_goal", goalOf(server, game))
        .put("is_free", isFree)
        .put("is_fake", false);
}

/** The score counts, also of a game that was given up. Only one that was played out earns something. */
static ServerObjectMap endLadderGame(PlayerRecord player, const LadderGame& game, bool playedOut)
{
    Server& server = player.server();
    const LadderTerms terms = LadderTerms::of(game.gameDataId);
    const int total = game.side.sheet(terms.board).total();
    const bool reached = playedOut && total >= terms.board.scoreThreshold.value_or(0);
    ServerRewards rewards = reached ? terms.winnerReward : ServerRewards();
    if (playedOut) rewards.push_back(ServerReward::named("exp", experienceForAGame));
    const GameFinished end = server.tell(GameFinished { .player = player.id(),
        .kind = GameKind::Ladder,
        .result = reached ? "win" : "lose",
        .score = total,
        .playedOut = playedOut,
        .rewards = rewards });
    player.grantAll(end.rewards);

    const QString name = QString::number(game.tournamentId);
    const int best = player.load<LadderBest>(name).score;
    player.save(LadderBest { std::max(best, total) }, name);
    if (const auto tournament = TournamentSchedule(server).find(game.tournamentId))
        TournamentField(server, *tournament).addScore(player.id(), total);

    auto reply = ServerObjectMap().put("final_score", total).put("is_best", total > best).put("last_high_score", best);
    reply.put("rewards", write(end.rewards)).put("tournament_finished", !isStillRunning(server, game));
    joinShare(reply, end.reply);
    return reply;
}

static ServerObjectMap quitLadderGame(Player& player, const ServerObjectMap&)
{
    PlayerRecord record(player);
    auto kept = record.load<LadderGames>();
    if (kept.games.empty()) return refuse("game_not_found");
    const LadderGame game = kept.games.back();
    if (!isStillRunning(player.server(), game)) {
        const int total = game.side.sheet(LadderTerms::of(game.gameDataId).board).total();
        return refuse("tournament_finished").put("final_score", total).put("is_surrender", true);
    }
    kept.games.pop_back();
    record.save(kept);
    return endLadderGame(record, game, false).put("is_surrender", true);
}

// ---- a turn

using LadderAction = ServerObjectMap (*)(PlayerRecord&, LadderGame&, const ServerObjectMap& request);

/** Without a key for its id, it is the game that was opened last. */
static Handler::Answer inLadderGame(LadderAction action, const QString& idKey = "user_game_id")
{
    return [action, idKey](Player& player, const ServerObjectMap& request) {
        PlayerRecord record(player);
        auto kept = record.load<LadderGames>();
        const int id = idKey.isEmpty() && !kept.games.empty() ? kept.games.back().id : request.get<qint32>(idKey);
        const auto game = std::ranges::find(kept.games, id, &LadderGame::id);
        if (game == kept.games.end()) return refuse("game_not_found");
        ServerObjectMap reply = action(record, *game, request);
        if (reply.has("error")) return reply;
        reply.put("round", write(game->round));
        if (!std::ranges::count(game->side.scores, Sheet::notPlayed)) kept.games.erase(game);
        record.save(kept);
        return reply;
    };
}

static ServerObjectMap rollInLadder(PlayerRecord& player, LadderGame& game, const ServerObjectMap& request)
{
    const int held = request.get<qint32>("held_dice_mask");
    if (!game.round.canRoll() || !game.round.canHold(held)) return refuse("no_such_roll");
    game.round.roll(held, player.server().random());
    return {};
}

static ServerObjectMap extraRollInLadder(PlayerRecord& player, LadderGame& game, const ServerObjectMap& request)
{
    const int held = request.get<qint32>("held_dice_mask");
    if (!game.round.canExtraRoll() || !game.round.canHold(held)) return refuse("no_such_roll");
    if (!game.round.isExtraRollFree() && !player.charge("gem", LadderTerms::of(game.gameDataId).extraRollPrice))
        return refuse("not enough gem");
    game.round.extraRoll(held, player.server().random());
    return {};
}

static ServerObjectMap resetInLadder(PlayerRecord& player, LadderGame& game, const ServerObjectMap&)
{
    if (!game.round.canReset()) return refuse("no_such_reset");
    if (!player.charge("gem", LadderTerms::of(game.gameDataId).restartRoundPrice)) return refuse("not enough gem");
    game.round.reset();
    return {};
}

/** The server reckons for itself whom the player has passed: "achieved_goal_score" proves nothing. */
static void climb(Server& server, LadderGame& game, const GameBoard& board, ServerObjectMap& reply)
{
    const int total = game.side.sheet(board).total();
    const auto isPassed = [&] { return total > game.rivals.front().sheet(board).total(); };
    if (!isPassed() || game.topped) return;
    const int before = game.rivals.front().player;
    while (game.rivals.size() > 1 && isPassed())
        game.rivals.erase(game.rivals.begin());
    game.topped = isPassed();
    if (game.rivals.front().player != before) reply.put("next_goal", goalOf(server, game));
    if (game.topped) reply.put("same_next_goal", true);
}

static ServerObjectMap playInLadder(PlayerRecord& player, LadderGame& game, const ServerObjectMap& request)
{
    Server& server = player.server();
    const GameBoard board = LadderTerms::of(game.gameDataId).board;
    const ModifiedSheet sheet = game.side.sheet(board);
    const int index = request.get<qint32>("index");
    if (!game.round.canBePlayed() || !sheet.canPlay(index)) return refuse("no_such_play");
    const RuleScore score = sheet.score(index, game.round.dice);
    if (score.sent != request.get<qint32>("score")) return refuse("wrong_score");

    const std::vector<int> scattered = game.side.play(board, index, game.round.dice, server.random());
    server.tell(TurnPlayed { player.id(), GameKind::Ladder, board.rules[size_t(index)], score.stored, game.round.dice });
    game.round = game.round.next();
    game.lastPlayed = server.now();

    const bool finished = sheet.openCells() == 1;
    ServerObjectMap reply = finished
        ? endLadderGame(player, game, true)
        : ServerObjectMap().put("is_best", false).put("final_score", game.side.sheet(board).total());
    if (!scattered.empty()) reply.put("bubble_pop_result", scattered);
    if (!finished) climb(server, game, board, reply);
    return reply.put("finished", finished).put("show_ad", finished && game.isFree() && countFreeGame(player));
}

/** The server keeps the turn itself and rolls only when it is asked to: it has no next roll to give away. */
static ServerObjectMap syncInLadder(PlayerRecord&, LadderGame&, const ServerObjectMap&)
{
    return ServerObjectMap().put("round_data", QString());
}

void installLadder(Server& server)
{
    server.userData.add(listLadders);
    server.currentGames.add(listUnfinished);
    server.handler("PhysicalTournamentHandler")
        .on("PHT_PlayMatch", playMatch)
        .on("PHT_QuitGame", quitLadderGame)
        .on("RollDice", inLadderGame(rollInLadder))
        .on("ExtraRollDice", inLadderGame(extraRollInLadder))
        .on("ResetRound", inLadderGame(resetInLadder))
        .on("PlayRound", inLadderGame(playInLadder))
        .on("PHT_ExtraRoll", inLadderGame(extraRollInLadder, "physical_game_id"))
        .on("PHT_RestartRound", inLadderGame(resetInLadder, "physical_game_id"))
        .on("PHT_RoundPlayed", inLadderGame(playInLadder, {}))
        .on("PHT_SyncRoundData", inLadderGame(syncInLadder, {}));
}
