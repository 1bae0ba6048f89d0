#include "install_board.h"

#include "board_host.h"
#include "board_terms.h"
#include "server/core/server.h"
#include "server/hubs/tournaments/tournament_schedule.h"

static ServerObjectMap listBoards(PlayerRecord& player)
{
    auto all = player.server().commonRecord().load<BoardMatches>();
    std::vector<int> tournaments;
    ServerObjectArray unfinished;
    for (const ServerTournament& tournament : TournamentSchedule(player.server()).listed(GameKind::Board)) {
        tournaments.push_back(tournament.id);
        BoardMatch* match = all.of(player.id(), tournament.id);
        if (match && !match->seatOf(player.id())->hasFinished()) unfinished.add(BoardTerms::get().gameOf(tournament.id));
    }
    return ServerObjectMap().put(
        "snake_and_ladder", BoardTerms::get().catalogue(tournaments).put("unfinished_games", unfinished));
}

/** Wins in the games that have a target or a live opponent earn tokens, once the player has the event's level. */
static int boardTokensFor(const PlayerRecord& player, GameKind kind)
{
    if (kind != GameKind::Ladder && kind != GameKind::DeckGrid && kind != GameKind::Duel) return 0;
    const auto events = TournamentSchedule(player.server()).listed(GameKind::Board);
    return !events.empty() && player.level() >= events.front().series->minLevel ? BoardTerms::get().tokensForAWin : 0;
}

static Handler::Answer atTheBoard(ServerObjectMap (BoardHost::*answer)(int player, int tournamentId))
{
    return [answer](Player& player, const ServerObjectMap& request) {
        return (player.server().the<BoardHost>().*answer)(*player.id(), request.get<qint32>("tournament_id"));
    };
}

void installBoard(Server& server)
{
    server.options.addHelp(
        "The board event opens at level 9, on the right rail, while no race is on. Won ladder games, decks and duels earn "
        "its tokens, and the veteran has enough for all three boards. It ends ten hours after the very first start, and its "
        "prize then waits among the rewards. Only who sees it end gets its ranking: --hours-later 9.9, and stay.");
    server.forVeteran("board", [](PlayerRecord& veteran) { veteran.grant({ "snakeAndLadderToken", 100 }); });
    server.atStart([&server] { server.the<BoardHost>().planEnds(); });

    server.userData.add(listBoards);
    server.handler("SnakeAndLadder")
        .underItsName()
        .on("PlayMatch", atTheBoard(&BoardHost::playMatch))
        .on("Roll", atTheBoard(&BoardHost::roll))
        .on("GetLeaderboard", atTheBoard(&BoardHost::leaderboard));

    server.on<LeaderboardListing>([&server](LeaderboardListing& listing) {
        listing.boardTokens = boardTokensFor(server.record(listing.player), listing.tournament.series->kind);
    });
    server.on<GameFinished>([&server](GameFinished& game) {
        const int tokens = game.result == "win" ? boardTokensFor(server.record(game.player), game.kind) : 0;
        if (tokens > 0) game.rewards.push_back({ "snakeAndLadderToken", tokens });
    });
}
