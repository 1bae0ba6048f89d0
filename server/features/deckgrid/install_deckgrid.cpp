/*
 * Installs the deck grid's commands: opening a game, playing cards, reviving after a zero and
 * leaving. The cards are kept in the game as a DeckSide; a handler builds a DeckSheet from it,
 * changes that copy and must hand it back through keep(), or the move is lost. The server works
 * out the score itself and merely compares the one in the request. Games end through
 * finishDeckGame, whether by the last play or by leaving.
 */
#include "install_deckgrid.h"

#include "deck_game.h"
#include "rules/round_data.h"
#include "server/hubs/tournaments/tournament_schedule.h"

// Told both in the list of free games and with the opened game, so the two must agree.
static constexpr int freeDeckGridId = 1;

// ---- what is told

static ServerObjectMap withBoard(ServerObjectMap entry, int gameDataId)
{
    return entry.put("board_data", write(DeckLayout::of(gameDataId).board));
}

static ServerObjectMap listDeckGrids(PlayerRecord& player)
{
    ServerObjectArray list, free;
    for (const ServerTournament& tournament : TournamentSchedule(player.server()).listed(GameKind::DeckGrid))
        list.add(withBoard(soloEntryOf(tournament), tournament.series->gameDataId));
    free.add(withBoard(freeSoloEntry(freeDeckGridId, DeckGame::freeGameDataId), DeckGame::freeGameDataId));
    return ServerObjectMap().put("deck_grid_games", list).put("free_deck_grid_games", free);
}

static QString cellsText(const DeckSide& side)
{
    // Goes through the side's own fields, so the client gets the cards in the same text form in
    // which they are kept.
    return write(side).get<QString>("scores");
}

/** Here the player's id has another name than in all other profiles. */
static ServerObjectMap nextGoalOf(Server& server, const DeckGame& game)
{
    // Read unchecked: at least one rival must stay in the list even when all have been passed.
    const DeckSide& rival = game.rivals.front();
    auto goal = server.record(rival.player).profile().put("id", rival.player).put("scores", cellsText(rival));
    goal.remove("user_id");
    return goal.put("played_rule_modifiers", ruleModifiersToString(rival.playedCombos));
}

// ---- in and out

static ServerObjectMap tellDeckGame(PlayerRecord& player, DeckGame& game, const ServerObjectMap&)
{
    auto told = ServerObjectMap().put("id", game.id).put("scores", cellsText(game.side)).put("round", write(game.round));
    told.put("deck_modifiers", ruleModifiersToString(game.side.combos)).put("revive_count", game.reviveCount);
    return ServerObjectMap()
        .put("deckgrid_game_id", game.isFree() ? freeDeckGridId : soloEntryIdOf(game.tournamentId))
        .put("game", game.shown(player, game.sheet(), told))
        .put("next_goal", nextGoalOf(player.server(), game));
}

static ServerObjectMap finishDeckGame(PlayerRecord& player, DeckGame& game, bool isSurrender)
{
    // Without a threshold the target is 0, so a game that is not given up counts as won with a
    // total of 0 or more.
    const int total = game.sheet().total(), target = game.board().scoreThreshold.value_or(0);
    ServerObjectMap result = game.end(player, DeckGame::kind, game.sheet(), target, !isSurrender);
    result.put("is_surrender", isSurrender).put("is_won", !isSurrender && total >= target);
    return ServerObjectMap().put("finish_result", result);
}

/** Only after a zero is a game left without giving it up, whatever the request says. */
static ServerObjectMap exitDeckGame(PlayerRecord& player, DeckGame& game, const ServerObjectMap& request)
{
    return finishDeckGame(player, game, request.get<bool>("client_surrendered") || !game.sheet().failedDeck());
}

// ---- a turn

static ServerObjectMap playCard(PlayerRecord& player, DeckGame& game, const ServerObjectMap& request)
{
    Server& server = player.server();
    DeckSheet sheet = game.sheet();
    const int deck = request.get<qint32>("deck_index");
    // Checked before the deck is used as an index, since it comes straight from the request.
    if (deck < 0 || deck >= int(game.board().decks.size())) return refuse("no_such_play");
    const int card = sheet.topCard(deck);
    // The index is the top card's position counted from 0, so with 5 cards left it must be 4. If
    // the same request arrives again after the play, 4 cards are left and 3 is expected, so one
    // card cannot be played twice.
    if (!game.round.canBePlayed() || !sheet.canPlay(card) || request.get<qint32>("index") != sheet.cardsLeft(deck) - 1)
        return refuse("no_such_play");
    const RuleScore score = sheet.score(card, game.round.dice);
    // The client's number is compared with the sent score, while the stored one goes into the
    // sheet and decides whether the play was a zero.
    if (score.sent != request.get<qint32>("score")) return refuse("wrong_score");

    sheet.play(card, score.stored, score.gainedExtraQuorvo);
    game.side.keep(sheet);
    // The event carries the dice just played, so it has to go out before the round is replaced.
    server.tell(
        TurnPlayed { player.id(), DeckGame::kind, sheet.board().rules[size_t(card)], score.stored, game.round.dice });
    game.round = game.round.next();
    game.lastPlayed = server.now();

    const bool isZero = score.stored == 0;
    // A zero ends the game only when there is no further revive. One that costs 0 still counts as
    // a revive, because the test is whether a cost exists. Otherwise the game stays open for the
    // player to revive or leave.
    const bool finished = sheet.isCleared() || (isZero && !game.board().reviveCost(game.reviveCount));
    const auto totalOf = [&](const DeckSide& rival) { return game.sheetOf(rival).total(); };
    ServerObjectMap reply;
    // Rivals are passed, and a next goal told, only while the game goes on.
    if (finished)
        reply = finishDeckGame(player, game, false).put("tournament_finished", !game.stillCounts(server));
    else
        passRivals(game, sheet.total(), totalOf, [&] { return nextGoalOf(server, game); }, reply);
    return reply.put("finished", finished).put("zero_played", isZero);
}

static ServerObjectMap reviveCard(PlayerRecord& player, DeckGame& game, const ServerObjectMap&)
{
    DeckSheet sheet = game.sheet();
    // The cost depends on the revives used so far, so it is looked up before the count goes up.
    const std::optional<int> cost = game.board().reviveCost(game.reviveCount);
    if (!sheet.failedDeck() || !cost) return refuse("no_such_revive");
    // A free revive skips the charge. The refusals come before the sheet is changed.
    if (*cost > 0 && !player.charge("gem", *cost)) return refuse("not_enough_gem");
    sheet.revive();
    game.side.keep(sheet);
    ++game.reviveCount;
    return {};
}

/** The server keeps the turn itself and rolls only when it is asked to: it has no next roll to give away. */
static ServerObjectMap syncDeckTurn(PlayerRecord&, DeckGame& game, const ServerObjectMap&)
{
    const Round& round = game.round;
    // Ordinary and extra rolls are told as one sum: 2 and 1 give 3.
    return write(RoundDataSync {
        { round.diceString(), round.rollCount + round.extraRollCount, !round.isExtraRollFree(), round.mustPlayOnly() } });
}

void installDeckgrid(Server& server)
{
    server.userData.add(listDeckGrids);
    server.currentGames.add([](PlayerRecord& player) { return DeckGames::listUnfinished(player, "deck_grid_games"); });
    DeckGames::addDice(server.handler("DeckGridGameHandler").underItsName())
        .on("DECK_PlayMatch", DeckGames::opening(tellDeckGame))
        .on("PlayRound", DeckGames::inGame(playCard))
        .on("DECK_Revive", DeckGames::inLastGame(reviveCard))
        .on("DECK_ExitGame", DeckGames::inLastGame(exitDeckGame))
        .on("DECK_SyncRoundData", DeckGames::inLastGame(syncDeckTurn))
        .on("DECK_RoundPlayed", DeckGames::inLastGame(playCard))
        .on("DECK_ExtraRoll", DeckGames::inLastGame(DeckGames::step(&DeckGame::extraRoll)))
        .on("DECK_RestartRound", DeckGames::inLastGame(DeckGames::step(&DeckGame::resetRound)));
    server.options.addHelp("The deck grid is the tournament \"Card Theatre\", which runs 23 hours of every 29, and one of "
                           "the free games. Play a card for 0 points to be offered a revive.");
}
