#include "install_ladder.h"

#include "ladder_game.h"
#include "server/hubs/tournaments/fake_tournament.h"
#include "server/hubs/tournaments/tournament_schedule.h"

static constexpr int freeLadderId = 1;
static constexpr int fakeLadderId = 2;

// ---- what is told

static ServerObjectMap withLadderBoard(ServerObjectMap entry, int gameDataId)
{
    return entry.put("game_board", write(LadderTerms::of(gameDataId).board));
}

static ServerObjectMap listLadders(PlayerRecord& player)
{
    ServerObjectArray list, free;
    for (const ServerTournament& tournament : TournamentSchedule(player.server()).listed(GameKind::Ladder))
        list.add(withLadderBoard(soloEntryOf(tournament), tournament.series->gameDataId));
    free.add(withLadderBoard(freeSoloEntry(freeLadderId, LadderGame::freeGameDataId), LadderGame::freeGameDataId));
    auto told = ServerObjectMap().put("physical_games", list).put("free_physical_games", free);
    if (FakeTournament(player).isOver()) return told;
    const auto fake = freeSoloEntry(fakeLadderId, FakeTournament::gameDataId);
    return told.put("fake_tournament", withLadderBoard(fake, FakeTournament::gameDataId));
}

static ServerObjectMap goalOf(Server& server, const LadderGame& game)
{
    const auto& rival = game.rivals.front();
    return rival.told(server.record(rival.player).profile());
}

// ---- in and out

static ServerObjectMap tellLadderGame(PlayerRecord& player, LadderGame& game, const ServerObjectMap&)
{
    auto told = game.side.told(ServerObjectMap().put("id", game.id));
    if (!game.isFake()) told.put("physical_tournament_id", game.isFree() ? freeLadderId : soloEntryIdOf(game.tournamentId));
    told.put("last_played", game.lastPlayed).put("round", write(game.round));
    told = game.shown(player, game.side.sheet(LadderTerms::of(game.gameDataId).board), told);
    auto reply = ServerObjectMap().put("game", told).put("is_fake", game.isFake());
    return game.rivals.empty() ? reply : reply.put("next_goal", goalOf(player.server(), game));
}

static ServerObjectMap endLadderGame(PlayerRecord& player, LadderGame& game, bool playedOut)
{
    const GameBoard board = LadderTerms::of(game.gameDataId).board;
    return game.end(player, LadderGame::kind, game.side.sheet(board), board.scoreThreshold.value_or(0), playedOut)
        .put("tournament_finished", !game.stillCounts(player.server()));
}

static ServerObjectMap quitLadderGame(PlayerRecord& player, LadderGame& game, const ServerObjectMap&)
{
    if (game.stillCounts(player.server())) return endLadderGame(player, game, false).put("is_surrender", true);
    const int total = game.side.sheet(LadderTerms::of(game.gameDataId).board).total();
    return refuse("tournament_finished").put("final_score", total).put("is_surrender", true);
}

// ---- a turn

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
        : ServerObjectMap().put("is_best", false).put("show_ad", false).put("final_score", game.side.sheet(board).total());
    if (!scattered.empty()) reply.put("bubble_pop_result", scattered);
    const auto totalOf = [&](const LadderSide& side) { return side.sheet(board).total(); };
    if (!finished) passRivals(game, totalOf(game.side), totalOf, [&] { return goalOf(server, game); }, reply);
    return reply.put("finished", finished);
}

/** The server keeps the turn itself and rolls only when it is asked to: it has no next roll to give away. */
static ServerObjectMap syncInLadder(PlayerRecord&, LadderGame&, const ServerObjectMap&)
{
    return ServerObjectMap().put("round_data", QString());
}

void installLadder(Server& server)
{
    server.userData.add(listLadders);
    server.currentGames.add([](PlayerRecord& player) { return LadderGames::listUnfinished(player, "physical_games"); });
    LadderGames::addDice(server.handler("PhysicalTournamentHandler"))
        .on("PHT_PlayMatch", LadderGames::opening(tellLadderGame))
        .on("PHT_QuitGame", LadderGames::inLastGame(quitLadderGame))
        .on("PlayRound", LadderGames::inGame(playInLadder))
        .on("PHT_ExtraRoll", LadderGames::inGame(LadderGames::step(&LadderGame::extraRoll), "physical_game_id"))
        .on("PHT_RestartRound", LadderGames::inGame(LadderGames::step(&LadderGame::resetRound), "physical_game_id"))
        .on("PHT_RoundPlayed", LadderGames::inLastGame(LadderGames::withRound(playInLadder)))
        .on("PHT_SyncRoundData", LadderGames::inLastGame(syncInLadder));
}
