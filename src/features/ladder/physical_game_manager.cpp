/*
 * Keeps the ladder definitions that come with the login and starts matches on them. Login fills
 * the regular and free lists and may add one fake tournament to the regular ones. `playMatch()`
 * asks the server for a start, looks up the matching definition and shows the game, or leaves if
 * it has none.
 */
#include "physical_game_manager.h"

#include "data/database.h"
#include "data/game_data.h"
#include "tournaments/tournaments_manager.h"
#include "user_physical_game.h"

static const Command<LadderStart> playMatchCommand { {
    .handler = "PhysicalTournamentHandler",
    .name = "PHT_PlayMatch",
    .test = ErrorTest::ErrorPresent,
    .otherwise = Unexpected::Tell,
    .pays = true,
} };

void PhysicalGameManager::initialize(const ServerObjectMap& reply)
{
    // A list that is absent from the reply keeps its former content.
    if (reply.has("physical_games")) setGames(readEach<PhysicalGameData>(reply, "physical_games"), "physical");
    if (reply.has("free_physical_games")) m_freeGames = readEach<PhysicalGameData>(reply, "free_physical_games");
}

void PhysicalGameManager::setFakeTournament(const ServerObjectMap& reply)
{
    // The earlier one goes first, so that a repeated login doesn't pile them up.
    std::erase_if(m_games, [](const auto& it) { return it.tournamentId == TournamentsManager::fakeTournamentId; });
    auto fake = read<PhysicalGameData>(reply, "fake_tournament");
    const auto kind = fake ? the<Database>().get<GameDataManager>().get(fake->gameDataId) : std::nullopt;
    if (!kind || kind->gameType != GameType::Physical) fake.reset(); // nothing could start it, and new users wait for that
    if (fake) {
        fake->tournamentId = TournamentsManager::fakeTournamentId;
        m_games.push_back(*fake);
    }
    // Also told when there is none, which clears the one from an earlier login.
    the<TournamentsManager>().setFakeTournament(fake ? std::optional(fake->gameDataId) : std::nullopt);
}

Routine PhysicalGameManager::playMatch(std::optional<int> tournamentId, Price price)
{
    ServerObjectMap keys;
    if (tournamentId) keys.put("tournament_id", *tournamentId);
    const auto start = co_await ask(game(), playMatchCommand, keys, price);
    if (start.restarts) co_return;
    std::optional<PhysicalGameData> ladder;
    // A free start is looked up by the ladder the reply names, a regular one by the tournament
    // that was asked for.
    if (start && start->isFree)
        ladder = definitionOf(start->own.ladderId, true);
    else if (start)
        ladder = findBy(m_games, &PhysicalGameData::tournamentId, tournamentId); // the reply needn't name it
    if (ladder) co_return show(std::make_shared<UserPhysicalGame>(game(), *ladder, *start), price);

    if (start.refused()) qInfo().noquote() << "Physical Play Match Has Error:" + start.error;
    // Reached after a refusal, but also after a successful start whose ladder has no definition
    // here.
    leave(start);
}
